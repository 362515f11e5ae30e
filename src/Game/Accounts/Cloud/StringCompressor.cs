using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Kettlorum.Game.Accounts;

/// <summary>
/// Compresses texts that are sent to the server. The format is Base64 of the text's length in bytes (four bytes,
/// little-endian), followed by the text as GZip-compressed UTF-8.
/// </summary>
public static class StringCompressor
{
    /// <summary>
    /// No saved game is this long. A greater length means damaged data or an attempt to exhaust our memory.
    /// </summary>
    const int MaxTextBytes = 64 * 1024 * 1024;

    /// <summary>
    /// An empty GZip stream. For an empty text the library writes no bytes at all, which the server couldn't
    /// decompress.
    /// </summary>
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

    /// <summary>
    /// Throws if the data is damaged. If only the length is wrong, the text is cut off or padded with zeros.
    /// </summary>
    public static string DecompressString(string compressedText)
    {
        if (string.IsNullOrEmpty(compressedText))
            return "";
        var payload = Convert.FromBase64String(compressedText);
        var length = BinaryPrimitives.ReadInt32LittleEndian(payload);
        if (length is < 0 or > MaxTextBytes)
            throw new InvalidDataException(
                $"Can't decompress a text whose length is given as {length} bytes. The data is damaged."
            );
        var bytes = new byte[length];
        using var zip = new GZipStream(new MemoryStream(payload, 4, payload.Length - 4), CompressionMode.Decompress);
        zip.ReadAtLeast(bytes, length, throwOnEndOfStream: false);
        return Encoding.UTF8.GetString(bytes);
    }
}
