#pragma once

/// A folder of 200 photos and the quick search over 10,000 files, in the started program.
void measureMediaLists();
