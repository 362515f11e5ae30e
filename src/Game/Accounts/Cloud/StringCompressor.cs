using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Kettlorum.Game.Accounts;

/// <summary>
/// Texts made small for the way to the server: their length in bytes, four bytes with the lowest first, then the text as UTF-8 in GZip, and all
/// of it in Base64.
/// </summary>
public static class StringCompressor
{
    /// <summary>No game is that long, so a longer one is damaged, or somebody wants our memory.</summary>
    const int LongestText = 64 * 1024 * 1024;

    /// <summary>The library writes no bytes at all for an empty text, and the server could not unpack that.</summary>
    static ReadOnlySpan<byte> ZippedNothing => [0x1f, 0x8b, 8, 0, 0, 0, 0, 0, 0, 0xff, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0];

    public static string CompressString(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        using var payload = new MemoryStream();
        Span<byte> length = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(length, bytes.Length);
        payload.Write(length);
        if (bytes.Length == 0)
            payload.Write(ZippedNothing);
        using (var zip = new GZipStream(payload, CompressionMode.Compress, leaveOpen: true))
            zip.Write(bytes);
        return Convert.ToBase64String(payload.GetBuffer(), 0, (int)payload.Length);
    }

    /// <summary>Throws when it is damaged. A wrong length cuts the text or fills it up with zeros.</summary>
    public static string DecompressString(string compressedText)
    {
        if (string.IsNullOrEmpty(compressedText))
            return "";
        var payload = Convert.FromBase64String(compressedText);
        var length = BinaryPrimitives.ReadInt32LittleEndian(payload);
        if (length is < 0 or > LongestText)
            throw new InvalidDataException($"A text of {length} bytes cannot be right.");
        var bytes = new byte[length];
        using var zip = new GZipStream(new MemoryStream(payload, 4, payload.Length - 4), CompressionMode.Decompress);
        zip.ReadAtLeast(bytes, length, throwOnEndOfStream: false);
        return Encoding.UTF8.GetString(bytes);
    }
}
