#include "runtime/media/mpv_library.h"

#include <QLibrary>
#include <optional>

namespace {
std::optional<MpvLibrary> load() {
    constexpr int kVersion = MPV_CLIENT_API_VERSION >> 16;
    QLibrary library("mpv", kVersion);
    // Windows has the version in the name.
    if (!library.load()) library.setFileName(QStringLiteral("libmpv-%1").arg(kVersion));

    bool whole = true;
    const auto find = [&]<class Function>(Function& function, const char* name) {
        function = reinterpret_cast<Function>(library.resolve(name));
        whole = whole && function;
    };
    MpvLibrary mpv;
    find(mpv.create, "mpv_create");
    find(mpv.initialize, "mpv_initialize");
    find(mpv.destroy, "mpv_terminate_destroy");
    find(mpv.setOption, "mpv_set_option_string");
    find(mpv.command, "mpv_command_async");
    find(mpv.observe, "mpv_observe_property");
    find(mpv.property, "mpv_get_property");
    find(mpv.addHook, "mpv_hook_add");
    find(mpv.continueHook, "mpv_hook_continue");
    find(mpv.onEvent, "mpv_set_wakeup_callback");
    find(mpv.nextEvent, "mpv_wait_event");
    find(mpv.createRenderer, "mpv_render_context_create");
    find(mpv.freeRenderer, "mpv_render_context_free");
    find(mpv.onFrame, "mpv_render_context_set_update_callback");
    find(mpv.updateRenderer, "mpv_render_context_update");
    find(mpv.render, "mpv_render_context_render");
    return whole ? std::optional(mpv) : std::nullopt;
}
}  // namespace

const MpvLibrary* MpvLibrary::get() {
    static const std::optional<MpvLibrary> library = load();
    return library ? &*library : nullptr;
}
