#pragma once

/// Whether the web host may be within reach: 0 no, 1 over a local network (or on this computer),
/// 2 over a point-to-point line, 3 both. Always 0 while no host is named. It sends nothing.
int f_is_connected_net();
