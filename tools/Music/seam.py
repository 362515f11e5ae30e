"""Where a loop joins, nothing may be heard."""
import numpy as np

from fluid import RATE
from mixing import read_ogg, write_ogg

TURNS = 16


def write_loop(samples, path, quality):
    """The codec errs a little at both ends of a file. A loop may begin anywhere, so it begins where that is heard least."""
    turns = [turned_to_silence(samples, start) for start in range(0, len(samples), len(samples) // TURNS + 1)]

    def click(turn):
        write_ogg(turn[:, None], path, quality)
        return click_at_join(read_ogg(path))[0]
    write_ogg(min(turns, key=click)[:, None], path, quality)


def turned_to_silence(loop, start):
    """A loop may begin anywhere, so it begins where it crosses zero, soon after `start`: no click when it starts."""
    near = np.abs(loop) + np.abs(np.roll(loop, 1))
    return np.roll(loop, -start - int(near[start:start + RATE // 20].argmin()))


def click_at_join(samples, size=256):
    """How loud the treble is where the loop joins, and at most around it, in dB. A step too small to see may still tick."""
    ring = np.vstack([samples[-size * 20:], samples[:size * 20]]).mean(axis=1)
    pieces = np.lib.stride_tricks.sliding_window_view(ring, size)[::size // 2] * np.hanning(size)
    treble = np.abs(np.fft.rfft(pieces)[:, np.fft.rfftfreq(size, 1 / RATE) > 10000])
    loud = 20 * np.log10(np.sqrt((treble ** 2).sum(axis=1)) / size + 1e-9)
    middle = len(loud) // 2
    return loud[middle - 1:middle + 2].max(), max(loud[:middle - 2].max(), loud[middle + 3:].max())
