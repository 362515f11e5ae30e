namespace Kettlorum.Game.Events;

/// <summary>Draws a slot of the carousel. Its colour shows how rare the prize is, and pranks have a frill.</summary>
static class SlotPicture
{
    internal const float Width = 144;

    internal static void Build(SceneObject place, TokenEventManager.TokenEventDTO.SlotDTO slot, float width = Width)
    {
        var scale = width / Width;
        place.Picture("interface/season/slot", width).GetRequired<Sprite>().State = slot.rarity;
        var kind = PopupGlobalEventWelcome2RouletteSlot.GetPrefabId(slot);
        var icon = place.Picture($"interface/{TokenEventManager.instance.IconOf(kind)}", 72 * scale, 0, 9 * scale);
        icon.Size = new(72 * scale); // Limits the height, too.
        if (TokenEventManager.instance.MarkOf(kind) is { } mark)
            place.Picture(mark, 42 * scale, 28 * scale, -8 * scale);
        if (slot.loc_desc_q.Length > 0)
            place.Amount($"{slot.loc_desc_q}", 18 * scale, 0, -32 * scale);
    }

    /// <summary>Returns a description of what the slot contains.</summary>
    internal static Words Describe(TokenEventManager.TokenEventDTO.SlotDTO slot) =>
        new(
            IsReplaced(slot) ? "wheel_legacy_keychain" : slot.loc_desc,
            ("[0]", $"{slot.loc_desc_q}"),
            ("[t]", $"{slot.loc_desc_t}")
        );

    /// <summary>Returns true if the player already has the slot's keychain, and would get a different one.</summary>
    static bool IsReplaced(TokenEventManager.TokenEventDTO.SlotDTO slot) =>
        slot.prize.keychains is [{ keychainId: { Length: > 0 } id }, ..]
        && TokenEventManager.instance.GetTokenEvent().GetPieces(slot).Keychain?.name != id;

    /// <summary>Returns a description of what was won, with its duration if it is temporary.</summary>
    internal static Words DescribeWin(TokenEventManager.TokenEventDTO.SlotDTO slot) =>
        ModifierWords.FormatDuration(slot.prize_type) is { Length: > 0 } time
            ? $"{Describe(slot)} {time}"
            : Describe(slot);
}
