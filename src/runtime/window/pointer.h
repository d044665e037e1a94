#pragma once

/// The hourglass over the whole program, a plain switch like redrawing.
namespace pointer {
void setWaiting(bool waiting);
}
