namespace Kettlorum.Game.Core;

/// <remarks>
/// Remembers the version in which the player started, because some things are only for new players, and others only for
/// old ones.
/// </remarks>
public sealed partial class SaveManager
{
    /// <summary>
    /// The last version that didn't save <see cref="playing_since_version"/>. It's also saved for players who started
    /// with an even older one.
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
