"""Makes the seam of a loop inaudible."""
import numpy as np

from fluid import RATE
from mixing import read_ogg, write_ogg

TURNS = 16


def write_loop(samples, path, quality):
    """Writes a loop so that its seam is as quiet as possible.

    The codec isn't exact at both ends of a file. A loop can start anywhere, so this tries several places,
    and chooses the one with the faintest click.
    """
    turns = [turned_to_silence(samples, start) for start in range(0, len(samples), len(samples) // TURNS + 1)]

    def click(turn):
        write_ogg(turn[:, None], path, quality)
        return click_at_join(read_ogg(path))[0]
    write_ogg(min(turns, key=click)[:, None], path, quality)


def turned_to_silence(loop, start):
    """Rotates a loop so that it starts at a zero crossing shortly after `start`, and therefore without a click."""
    near = np.abs(loop) + np.abs(np.roll(loop, 1))
    return np.roll(loop, -start - int(near[start:start + RATE // 20].argmin()))


def click_at_join(samples, size=256):
    """Returns how loud the treble is at the loop's seam, and its maximum around the seam, in dB.

    This also finds clicks from steps that are too small for other checks.
    """
    ring = np.vstack([samples[-size * 20:], samples[:size * 20]]).mean(axis=1)
    pieces = np.lib.stride_tricks.sliding_window_view(ring, size)[::size // 2] * np.hanning(size)
    treble = np.abs(np.fft.rfft(pieces)[:, np.fft.rfftfreq(size, 1 / RATE) > 10000])
    loud = 20 * np.log10(np.sqrt((treble ** 2).sum(axis=1)) / size + 1e-9)
    middle = len(loud) // 2
    return loud[middle - 1:middle + 2].max(), max(loud[:middle - 2].max(), loud[middle + 3:].max())
