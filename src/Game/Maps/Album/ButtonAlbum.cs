namespace Kettlorum.Game.Maps;

/// <summary>The button that opens the cook's album. It shows how many badges have a new metal.</summary>
public sealed class ButtonAlbum : Component
{
    AttentionRequest? call;

    protected override void Started()
    {
        Object
            .Box()
            .Round("trophy", OnClick, size: ShelfSlot.Size)
            .Named("trophy")
            .Get(out SceneObject button)
            .At(0, 0);
        var count = AwardManager.instance.UnseenBadges.Count();
        if (count == 0)
            return;
        button
            .Box()
            .Piece("news", ShelfSlot.Size, ShelfSlot.Size, static _ => { })
            .At(0, 0)
            .Badge(count)
            .Get(out SceneObject news);
        call = Object.Add(new AttentionRequest("album", 7, news.Find("badge")!) { NeedsAttention = true });
    }

    void OnClick()
    {
        if (!PopupManager.instance.TryClick())
            return;
        call?.NeedsAttention = false;
        BookWindow.Open();
    }
}
