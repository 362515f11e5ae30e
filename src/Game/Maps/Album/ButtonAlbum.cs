namespace Kettlorum.Game.Maps;

/// <summary>
/// The button that opens the cook's album. A number on it shows how many badges have a new metal (bronze, silver or
/// gold) that the player hasn't seen yet.
/// </summary>
public sealed class ButtonAlbum : Component
{
    AttentionRequest? attention;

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
            .Get(out SceneObject badgeParent);
        attention = Object.Add(new AttentionRequest("album", 7, badgeParent.Find("badge")!) { NeedsAttention = true });
    }

    void OnClick()
    {
        if (!PopupManager.instance.TryClick())
            return;
        attention?.NeedsAttention = false;
        BookWindow.Open();
    }
}
