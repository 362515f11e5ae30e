namespace Kettlorum.Game.Core;

/// <remarks>
/// Saves the version in which the player started, because some features are only for new players, and others only for
/// existing ones.
/// </remarks>
public sealed partial class SaveManager
{
    /// <summary>
    /// The last version that didn't save <see cref="playing_since_version"/> yet. Players from that time are given this
    /// version, even if they started with an even older one.
    /// </summary>
    const string VersionBeforeRecords = "1.9.4a";

    readonly Saved<string> playing_since_version = new("playing_since_version", "");

    public int PlayingSinceVersion => NumerizeVersion(playing_since_version.Value);

    /// <summary>Converts a version to a number that increases with it. For example, "1.22.10a" becomes 12210.</summary>
    public static int NumerizeVersion(string version)
    {
        var parts = version.Split('.');
        var patch = Part(2);
        if (patch.Length > 0 && !char.IsAsciiDigit(patch[^1]))
            patch = patch[..^1];
        return NumberUtils.TryParse(Part(0), 0) * 10000
            + NumberUtils.TryParse(Part(1), 0) * 100
            + NumberUtils.TryParse(patch, 0);

        string Part(int i) => i < parts.Length ? parts[i] : "";
    }

    void OnLoadData()
    {
        if (PlayingSinceVersion == 0)
            playing_since_version.Value = GenderManager.instance.HasGender ? VersionBeforeRecords : Device.Version;
    }
}
