namespace Kettlorum.Game;

/// <summary>The bars that count what the player has. So far there are none; this knows where they will be.</summary>
public sealed partial class HudBalanceMesh : OnePerGame<HudBalanceMesh>
{
    /// <summary>Where a currency flies to and comes from, on the screen.</summary>
    public Vector2 GetIcoPosition(CurrencyId currency_id, bool force_visible = false) => View.Size / 2 - new Vector2(150, 40);
}
