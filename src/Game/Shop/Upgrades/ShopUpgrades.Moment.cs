using static Kettlorum.Game.Shop.ShopBoxUpgradeStat;

namespace Kettlorum.Game.Shop;

/// <remarks>
/// This file celebrates a purchase. The machine sparkles, its bars grow, and its new star drops in. Only after that
/// does the next price appear.
/// </remarks>
public sealed partial class ShopUpgrades
{
    const float CelebrationSeconds = 2;
    const float StarSize = 58;
    const int Sparks = 26;

    /// <summary>The positions of the sparkles, relative to the machine.</summary>
    static readonly Vector2[] glitter = [new(46, 62), new(-50, 30), new(40, -18)];

    /// <summary>What replaces the price and the button during the celebration. Otherwise null.</summary>
    SceneObject? celebration;

    /// <param name="spot">The machine, at its new level.</param>
    /// <param name="gains">The improvements that were shown before the purchase.</param>
    void Celebrate(SpotDTO spot, List<ShopItemUpgradeStatDTO> gains)
    {
        var level = spot.GetLevel();
        var levelData =
            spot.GetLevelData()
            ?? throw new InvalidOperationException(
                $"Spot '{spot.Id}' was upgraded, but its new level has no data, so the shop can't show it."
            );
        ShowDetails(spot, levelData, level, gains);
        btn_upgrade_box_upgrade.Object.Active = cont_price_box_upgrade.Object.Active = txt_maxed.Active = false;
        for (var i = 0; i < gains.Count && i < mc_stats_box_upgrade.Length; i++)
            mc_stats_box_upgrade[i].Grow(gains[i]);
        // The player can press anywhere on the details to skip the celebration.
        celebration = box_upgrade.AddChild("moment");
        celebration.Size = box_upgrade.Size;
        celebration.Add<Button>().Clicked += SelectUpdateBox;
        celebration
            .AddChild(
                "stars",
                stars => stars.Add(new StarRow(stars, spot.levels.Count - 1, StarSize)).Count = level,
                new(0, -145)
            )
            .Children[level - 1]
            .DropIn(turn: 2);
        Sparkle(celebration, ico_thumb_box_upgrade.Object);
        AfterReal(CelebrationSeconds, SelectUpdateBox);
    }

    static void Sparkle(SceneObject celebration, SceneObject machine)
    {
        machine.PunchScale(new(.22f), .7f, vibrato: 5, home: machine.Scale).InRealTime();
        for (var i = 0; i < glitter.Length; i++)
        {
            var twinkle = celebration.Picture("mark/sparkles", 54, machine.X + glitter[i].X, machine.Y + glitter[i].Y);
            twinkle.Scale = default;
            twinkle.ScaleTo(1, .3f).Delay(i * .25f).WithEase(Ease.OutBack).Loop(4, yoyo: true).InRealTime();
        }
        ResultEffects.AddSparks(celebration).Emit(Sparks, machine.WorldPosition);
    }

    void EndCelebration()
    {
        celebration?.Destroy();
        celebration = null;
        CancelCalls(nameof(SelectUpdateBox));
    }
}
