#pragma once

/// Plays two videos of 1920 x 1080 with their previews in the open program, while it steps through
/// verses, and prints how soon and how often their pictures are painted. ffmpeg makes the video.
void measurePlayback();
