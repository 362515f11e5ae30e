namespace Kettlorum.Game;

/// <summary>Opens the cook's album, and tells how many badges have a new metal.</summary>
public sealed class ButtonAlbum : Component
{
    SceneObject? news;

    protected override void Started()
    {
        Object.Box().Round("trophy", OnClick, Tone.Yellow).Named("trophy").At(0, 0);
        var count = AwardManager.instance.News.Count();
        if (count == 0) return;
        Object.Box().Piece("news", 64, 64, root => root.Box().Piece("place", 64, 64, static _ => { }).At(0, 0).Badge(count)).Keep(out news).At(0, 0);
    }

    void OnClick()
    {
        if (!PopupManager.instance.TryClick()) return;
        news?.Active = false;
        BookWindow.Open();
    }
}
