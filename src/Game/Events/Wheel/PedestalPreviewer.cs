using static Kettlorum.Game.Calendar.TokenEventManager.TokenEventDTO;

namespace Kettlorum.Game.Events;

/// <summary>
/// A cake stand that presents a prize. Outfits and dances are shown on the player's cook, and other prizes
/// lie on the stand.
/// </summary>
public sealed class PedestalPreviewer : Component
{
    const int base_layer = 8;
    const float BobHeight = 10;
    const float BobSeconds = 1.5f;

    static readonly Vector2 offset = new(0, 110);

    SceneObject pivot = null!;
    UiPlayerWrapper player_wrapper = null!;
    SortGroup layer = null!;

    /// <summary>The prize that lies on the stand, or null if none does.</summary>
    SceneObject? prize_wrapper;

    protected override void Created()
    {
        Object.Position = new(-419, -160);
        Object.Picture("interface/season/pedestal", 230, 0, -14);
        pivot = Object.AddChild("pivot");
        var cook = Object.AddChild("cook");
        cook.Y = 18;
        cook.Scale = new(2.05f);
        layer = cook.Add(new SortGroup { SortOrder = base_layer });
        player_wrapper = cook.Add(new UiPlayerWrapper());
    }

    /// <param name="prize_type">The kind of prize, which decides how it is shown.</param>
    /// <param name="slot">The carousel's slot with the prize.</param>
    public void Preview(string prize_type, SlotDTO slot)
    {
        ClearPrizeWrapper();
        var (outfit, dance, keychain) = TokenEventManager.instance.GetTokenEvent().GetPieces(slot);
        switch (prize_type)
        {
            case "EV_OUTFIT" or "LEGACY_OUTFIT" or "O_CLOTH_O" when outfit is not null:
                player_wrapper.SetOutfit(outfit.outfit_id, outfit.selection_id);
                break;
            case "EV_DANCE"
            or "LEGACY_DANCE"
                when dance is not null && DanceManager.instance.Dances.GetSelection(dance.selection_id) is { } steps:
                player_wrapper.SetDance(steps, flush: true);
                break;
            case "EV_KEYCHAIN" or "LEGACY_KEYCHAIN" when keychain is not null:
                Place(root => KeychainPicture.Build(root, keychain, 1.7f));
                break;
            case "TICKETS" or "GEMS" or "BOOST_SKILL":
                Place(root =>
                    Bob(
                        root.Picture(
                            $"interface/{TokenEventManager.instance.IconOf(PopupGlobalEventWelcome2RouletteSlot.GetPrefabId(slot))}",
                            150
                        )
                    )
                );
                break;
            default:
                OutfitManager.instance.FlushPreview();
                break;
        }
    }

    void Place(Template prize)
    {
        ClearPlayerWrapper();
        prize_wrapper = pivot.AddChild("prize");
        prize_wrapper.Position = offset;
        prize(prize_wrapper);
    }

    static void Bob(SceneObject picture) =>
        picture.MoveYTo(picture.Y + BobHeight, BobSeconds).WithEase(Ease.InOutQuad).Loop(yoyo: true).InRealTime();

    public void ClearPlayerWrapper() => player_wrapper.ClearBody();

    public void ClearPrizeWrapper()
    {
        prize_wrapper?.Destroy();
        prize_wrapper = null;
    }

    public void ClearEverything()
    {
        ClearPlayerWrapper();
        ClearPrizeWrapper();
    }

    /// <summary>
    /// If true, draws the cook in front of everything else. Otherwise, draws the cook behind a popup that covers the
    /// carousel.
    /// </summary>
    public void ShowWrapper(bool value) => layer.SortOrder = value ? base_layer : 0;
}
