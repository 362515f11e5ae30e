namespace Kettlorum.Game.Events;

/// <summary>A place on the carousel: its colour tells how rare it is, pranks have a frill.</summary>
static class SlotPicture
{
    internal const float Width = 144;

    internal static void Build(SceneObject place, TokenEventManager.TokenEventDTO.SlotDTO slot, float width = Width)
    {
        var scale = width / Width;
        place.Picture("interface/season/slot", width).Need<Sprite>().State = slot.rarity;
        var kind = PopupGlobalEventWelcome2RouletteSlot.GetPrefabId(slot);
        var icon = place.Picture($"interface/{TokenEventManager.instance.IconOf(kind)}", 72 * scale, 0, 9 * scale);
        icon.Size = new(72 * scale); // Tall ones fit in, too.
        if (TokenEventManager.instance.MarkOf(kind) is { } mark)
            place.Picture(mark, 42 * scale, 28 * scale, -8 * scale);
        if (slot.loc_desc_q.Length > 0)
            place.Amount($"{slot.loc_desc_q}", 18 * scale, 0, -32 * scale);
    }

    /// <summary>What it is.</summary>
    internal static Words Describe(TokenEventManager.TokenEventDTO.SlotDTO slot) =>
        new(
            IsReplaced(slot) ? "wheel_legacy_keychain" : slot.loc_desc,
            ("[0]", $"{slot.loc_desc_q}"),
            ("[t]", $"{slot.loc_desc_t}")
        );

    /// <summary>Whoever has the keychain that a place is named after finds another there.</summary>
    static bool IsReplaced(TokenEventManager.TokenEventDTO.SlotDTO slot) =>
        slot.prize.keychains is [{ keychainId: { Length: > 0 } named }, ..]
        && TokenEventManager.instance.GetTokenEvent().GetPieces(slot).Keychain?.name != named;

    /// <summary>What was won and, if it goes by, how long one has it.</summary>
    internal static Words DescribeWin(TokenEventManager.TokenEventDTO.SlotDTO slot) =>
        ModifierWords.Lasts(slot.prize_type) is { Length: > 0 } time ? $"{Describe(slot)} {time}" : Describe(slot);
}
