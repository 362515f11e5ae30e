namespace Kettlorum.Game.Minigames;

/// <summary>
/// Shown when the player has won the prizes for all baskets. The garden is closed until its next season, and the only
/// button leads back to the map.
/// </summary>
sealed class GardenEnd : Component
{
    internal void Show(PopupMiniGame popup)
    {
        Object
            .Popup(560)
            .Ribbon("garden_end_title")
            .Row(
                flowers =>
                {
                    for (var i = 1; i <= 5; i++)
                        flowers.Piece($"flower {i}", 84, 104, flower => flower.Art($"garden/flower-{i}", "bloom", 92));
                },
                spacing: 8
            )
            .Text(new("garden_end_desc", ("[n]", $"\n")), 21)
            .Next("game_to_map", () => popup.OnClick(popup.exit_id), icon: "home", height: 84, width: 280)
            .Named("to the map");
    }
}
