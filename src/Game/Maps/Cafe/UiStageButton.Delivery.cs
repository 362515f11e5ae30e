namespace Kettlorum.Game.Maps;

/// <remarks>
/// Adds the signs of a cafe whose content must be downloaded: a button that starts the download, then its progress or
/// the reason why it failed.
/// </remarks>
public sealed partial class UiStageButton
{
    Bar? download;

    public void UpdateDownloadStatus(DLCManager.DLCStageDTO dlc)
    {
        var isDownloading = dlc.status == DLCbaseDTO.Status.Downloading;
        Show(
            (isDownloading, dlc.error_code),
            box =>
            {
                if (isDownloading)
                    box.Bar(0, BarKind.Mint, 150, 34).Get(out download).At(0, FirstRow);
                else
                {
                    box.Button("map_fetch", stage_button.OnClickDLC, icon: "gift", height: 50)
                        .Named("fetch")
                        .At(0, FirstRow);
                    if (dlc.error_code == "")
                        return;
                    box.Tooltip(dlc.Error, 230).Get(out SceneObject cloud).At(0, 0);
                    SpeechBubble.PointAt(cloud, Object, FirstRow + 24);
                }
            }
        );
        if (isDownloading)
            download?.Share = dlc.download_progress;
    }
}
