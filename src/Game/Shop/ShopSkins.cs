namespace Kettlorum.Game.Shop;

/// <summary>
/// Decorates the shop and its sign with small flags in the colours of the season. On the duel screens, the background
/// of the shop is divided into the player's side and the rival's.
/// </summary>
static class ShopSkins
{
    internal const string Duel = "battle-mode";

    const float SignWidth = 104;

    /// <summary>The id of the current season's look. Empty if there is no season.</summary>
    internal static string Season =>
        GlobalEventManager.instance.GetEvent()?.IsAvailable() == true ? SeasonLook.Current?.Id ?? "" : "";

    /// <param name="wall">The background of the shop.</param>
    /// <param name="flags">The object to which the flags are added. It's in front of the background.</param>
    internal static UIReskin OfWindow(SceneObject wall, SceneObject flags) =>
        new()
        {
            defaultSkin = [wall, flags],
            reskins =
            [
                new(Duel, static root => root.Add(new Backdrop("interface/duel/stage")), null),
                .. OfSeason(static look => new(look.Id, null, root => SeasonGarland.AddTo(root, look, top: -12))),
            ],
        };

    /// <param name="flags">The object to which the flags are added. It's on the shop's sign.</param>
    internal static UIReskin OfSign(SceneObject flags) =>
        new()
        {
            defaultSkin = [flags],
            reskins = OfSeason(static look =>
                new(
                    look.Id,
                    root =>
                    {
                        root.Add(new Sprite("interface/season/garland", new() { Colours = look.Colours }));
                        root.Size = new(SignWidth);
                    }
                )
            ),
        };

    static UIReskin.Skin[] OfSeason(Func<SeasonLook, UIReskin.Skin> dress) =>
        SeasonLook.Current is { } look ? [dress(look)] : [];
}
