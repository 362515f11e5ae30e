namespace Kettlorum.Game.PowerUps;

/// <summary>Builds the power-ups of a level: three buttons at the lower right, and the small shop above them.</summary>
static class PowerUpBar
{
    const float Spacing = 12;

    internal static void Build(SceneObject root)
    {
        root.Add(Anchored.ToAllEdges());
        var bar = root.AddChild("bar");
        // The bar is only activated in cafes that have power-ups.
        bar.Active = false;
        bar.Add(new Anchored { Right = 24, Bottom = 24 });
        bar.Size = new(3 * PowerUpOverlaySlot.Size + 2 * Spacing, PowerUpOverlaySlot.Size);
        var slots = new PowerUpOverlaySlot[3];
        for (var i = 0; i < slots.Length; i++)
        {
            var button = bar.AddChild($"power-{i}");
            button.X = (i - 1) * (PowerUpOverlaySlot.Size + Spacing);
            slots[i] = button.Add(new PowerUpOverlaySlot());
        }
        var shop = bar.AddChild("shop");
        bar.Add(
            new PowerUpIngameManager
            {
                slots = slots,
                thumb_dict = bar.AddChild("icons").Add(new SpriteDict { sprites = PowerUpTable.Icons() }),
                override_hud_balance = BuildBars(root),
                buy_menu = shop.Add(new PowerUpOverlayBuy(shop)),
            }
        );
        root.Add(new GameModeManager { PowerUpInGameManager = bar });
    }

    /// <summary>Shows the player's gems on the right, below the HUD's buttons.</summary>
    static HudBalanceOverrider BuildBars(SceneObject root)
    {
        var pivot = root.AddChild("purse");
        pivot.Active = false;
        pivot.Add(new Anchored { Right = 16, Top = 104 });
        var bars = pivot.Add(HudBalanceOverrider.OverPopup(CurrencyId.Gems));
        bars.pivot_override = pivot;
        return bars;
    }
}
