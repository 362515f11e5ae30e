namespace Kettlorum.Game.Minigames;

/// <summary>
/// A popup with a whole line of products on a staircase, each one step higher than the one before. A light marks the
/// product whose info button the player has pressed.
/// </summary>
public sealed class MergePopupInfoManager : OnePerScene<MergePopupInfoManager>
{
    const float StepWidth = 97;
    const float LowStep = 52;
    const float Rise = 24;
    const float PieceScale = 1.65f;
    const float TopScale = 1.9f;
    const float HopSeconds = .3f;
    const float HopAfter = .04f;
    const float CloseSeconds = .3f;

    SceneObject? popup;

    public void ShowPopup(string set_id, string product_id)
    {
        if (MergeGameManager.instance.TutoActionActive || MergeProductManager.Products.GetSet(set_id) is not { } line)
            return;
        SoundManager.instance.PlayFx("ui-click");
        MergeMiniGameWindow.instance.Block(true);
        Keys.HandleBack(this, HidePopup);
        popup = Object.AddChild(
            set_id,
            root =>
                root.Popup(1040, 470, new(0, -36))
                    .Ribbon(new(line.loc_id))
                    .Close(HidePopup)
                    .Piece("steps", 0, 0, steps => Build(steps, line, product_id))
                    .At(0, -185)
        );
    }

    static void Build(SceneObject steps, MergeProductSets line, string product_id)
    {
        steps.Read("merge_info", 21, -StepWidth * 4.8f, 330, align: 0);
        var stairs = steps.Picture("merge/stairs");
        stairs.Y = stairs.Size.Y / 2;
        foreach (var (i, item) in line.items.Index())
        {
            var x = (i - (line.items.Count - 1) / 2f) * StepWidth;
            var height = LowStep + Rise * i;
            if (item.element_id == product_id)
                Light(steps, x, height);
            if (i == line.items.Count - 1)
                steps.Picture("merge/shine", 120, x, height + 34);
            var piece = steps.AddChild(item.element_id);
            piece.Position = new(x, height + 30);
            if (MergeResourcesManager.GetIcoSpawner(line.set_id, item.element_id) is { } picture)
                piece.Add(new Sprite(picture));
            Hop(piece, i, i == line.items.Count - 1 ? TopScale : PieceScale);
            var name = steps.Read(new(item.loc_id), 14, x, height - 24);
            name.Object.Size = new(StepWidth - 6, 38);
            name.Wraps = name.Shrinks = true;
        }
    }

    static void Light(SceneObject steps, float x, float height)
    {
        var step = steps.AddChild("light");
        step.Position = new(x, height / 2);
        step.Size = new(StepWidth, height);
        step.Add(new Sprite("merge/stair-lit") { Stretch = true });
        steps.Picture(Pieces.Kit + "halo", 150, x, height + 24);
    }

    /// <summary>
    /// Makes a product appear with a bounce. The products appear one after the other, from left to right.
    /// </summary>
    static void Hop(SceneObject piece, int index, float scale)
    {
        piece.Scale = default;
        piece.ScaleTo(scale, HopSeconds).WithEase(Ease.OutBack).Delay(index * HopAfter).InRealTime();
    }

    public void HidePopup()
    {
        if (popup is not { } closing)
            return;
        popup = null;
        Keys.StopHandlingBack(this);
        SoundManager.instance.PlayFx("ui-click");
        closing
            .FadeTo(0, CloseSeconds)
            .Then(() =>
            {
                closing.Destroy();
                MergeMiniGameWindow.instance.Block(false);
            });
    }
}
