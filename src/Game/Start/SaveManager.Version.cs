namespace Kettlorum.Game.Core;

/// <remarks>Sets the version in which the player started.</remarks>
public sealed partial class SaveManager
{
    /// <summary>
    /// The last version that didn't save <see cref="playing_since_version"/> yet. Players from that time are given this
    /// version, even if they started with an even older one.
    /// </summary>
    const string VersionBeforeRecords = "1.9.4a";

    void OnLoadData()
    {
        if (PlayingSinceVersion == 0)
            playing_since_version.Value = GenderManager.instance.HasGender ? VersionBeforeRecords : Device.Version;
    }
}
