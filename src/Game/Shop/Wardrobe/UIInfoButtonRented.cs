namespace Kettlorum.Game.Shop;

/// <summary>
/// A button beside a cook in a borrowed suit. It explains the loan, and shows how long the player can keep the suit.
/// </summary>
public sealed class UIInfoButtonRented : UiInfoButton
{
    /// <summary>The slot of the carousel whose prize is a borrowed suit, or null if there is none.</summary>
    readonly TokenEventManager.TokenEventDTO.SlotDTO? slot = TokenEventManager
        .instance.GetTokenEvent()
        .slots.FirstOrDefault(static slot => slot.id == "release_skin");

    public required Label txt_desc;
    public required Label txt_time;

    ActiveModifierDTO? mod;

    internal static UIInfoButtonRented Build(SceneObject root)
    {
        UIInfoButtonRented info = null!;
        root.Box().Round("clock", () => info.OnClick(), size: 48).Named("rented").Get(out SceneObject button);
        Label desc = null!,
            time = null!;
        var cloud = button.Bubble(
            words => words.Display("", 17).Get(out desc).Display("", 22).Get(out time),
            240,
            toLeft: false,
            hangs: true
        );
        cloud.Y = -24;
        return info = button.Add(
            new UIInfoButtonRented
            {
                cloud = cloud,
                txt_desc = desc,
                txt_time = time,
            }
        );
    }

    /// <summary>Hides the button unless the cook is wearing the borrowed suit.</summary>
    public void RefreshDisplay() =>
        Object.Active =
            slot is not null
            && ModifiersManager.instance.GetActiveModifier(OutfitManager.RentalPrizeId, out mod)
            && OutfitManager.instance.GetItem(OutfitManager.RentalCategory())?.GetSelection()
                is { IsRented: true, IsCollected: false };

    public override void Show()
    {
        if (slot is null || mod is null)
            return;
        txt_desc.Text = $"{SlotPicture.Describe(slot)}";
        txt_time.Text = mod.IsStocked
            ? $"{Numbers.Format(mod.RemainingStock)}/{Numbers.Format(mod.dto.count)}"
            : LocalizationManager.instance.GetTimeShort(mod.GetETA());
        base.Show();
    }
}
