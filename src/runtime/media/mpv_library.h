#pragma once
#include <mpv/client.h>
#include <mpv/render.h>

/// The functions of libmpv that the program uses. The library is not linked but loaded when it is
/// first needed: that takes as long as the whole start-up, and reading works without it.
struct MpvLibrary {
    /// Null when the library is not installed. Any thread may ask.
    static const MpvLibrary* get();

    decltype(&mpv_create) create;
    decltype(&mpv_initialize) initialize;
    decltype(&mpv_terminate_destroy) destroy;
    decltype(&mpv_set_option_string) setOption;
    decltype(&mpv_command_async) command;
    decltype(&mpv_observe_property) observe;
    decltype(&mpv_get_property) property;
    decltype(&mpv_hook_add) addHook;
    decltype(&mpv_hook_continue) continueHook;
    decltype(&mpv_set_wakeup_callback) onEvent;
    decltype(&mpv_wait_event) nextEvent;
    decltype(&mpv_render_context_create) createRenderer;
    decltype(&mpv_render_context_free) freeRenderer;
    decltype(&mpv_render_context_set_update_callback) onFrame;
    decltype(&mpv_render_context_update) updateRenderer;
    decltype(&mpv_render_context_render) render;
};
