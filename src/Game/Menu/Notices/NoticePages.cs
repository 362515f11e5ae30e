namespace Kettlorum.Game.Menu;

/// <summary>
/// Screenshots for the developers' picture book: the notices about problems with the player's computer.
/// </summary>
sealed class NoticePages : Pages
{
    public NoticePages()
    {
        Page(
            "notice",
            static () =>
            {
                Opening.Begin();
                Scenes.Load("StageMap");
                Notices.Report("notice_save_before", "/home/desiree/.local/share/Kettlorum/preferences: SHA-256");
            },
            seconds: 2
        );
        Page(
            "notice-last",
            static () =>
            {
                Notices.Report("notice_folder_taken", "/home/desiree/.local/share/Kettlorum");
                Opening.Refuse();
            },
            seconds: 1
        );
    }
}
