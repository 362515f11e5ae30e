namespace Kettlorum.Game.Maps;

/// <summary>The button that opens the cook's album. It shows how many badges have a new metal.</summary>
public sealed class ButtonAlbum : Component
{
    Call? call;

    protected override void Started()
    {
        Object
            .Box()
            .Round("trophy", OnClick, size: ShelfSlot.Size)
            .Named("trophy")
            .Keep(out SceneObject button)
            .At(0, 0);
        var count = AwardManager.instance.News.Count();
        if (count == 0)
            return;
        button
            .Box()
            .Piece("news", ShelfSlot.Size, ShelfSlot.Size, static _ => { })
            .At(0, 0)
            .Badge(count)
            .Keep(out SceneObject news);
        call = Object.Add(new Call("album", 7, news.Find("badge")!) { Wants = true });
    }

    void OnClick()
    {
        if (!PopupManager.instance.TryClick())
            return;
        call?.Wants = false;
        BookWindow.Open();
    }
}
