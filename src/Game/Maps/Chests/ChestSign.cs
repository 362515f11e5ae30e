namespace Kettlorum.Game.Maps;

/// <summary>Builds the chest next to a cafe, which collects the cafe's income.</summary>
static class ChestSign
{
    const float Size = 40;

    /// <summary>Returns null if the cafe has no chest.</summary>
    internal static StageButtonCollect? Build(
        SceneObject sign,
        StageId stage,
        RecollectId id,
        StagePosition side,
        Vector2 place
    )
    {
        if (RecollectManager.instance.GetRecollect(id) is not { enabled: true } chest)
            return null;
        return sign.AddChild(
                "chest",
                root =>
                {
                    root.Size = new(Size);
                    var face = root.Picture("interface/prize/chest-wood-closed", Size).GetRequired<Sprite>();
                    // The label is on the side away from the cafe, because the bubble and the button with the next day
                    // are above and below the chest.
                    var outward = side == StagePosition.left ? -1 : 1;
                    var label = root.Display("", 15, x: outward * (Size / 2 + 4), align: outward < 0 ? 1 : 0);
                    label.Object.Active = false;
                    var collect = root.Add(new StageButtonCollect { Recollect = chest, txt_reward = label });
                    root.Add(
                        new UpgradeStageButtonCollect
                        {
                            stage_id = stage,
                            UC_location = side,
                            button_collect = collect,
                            face = face,
                        }
                    );
                },
                new((side == StagePosition.left ? -1 : 1) * place.X, place.Y)
            )
            .GetRequired<StageButtonCollect>();
    }
}
