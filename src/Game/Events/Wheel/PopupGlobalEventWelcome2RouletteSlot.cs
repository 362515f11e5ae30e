using static Kettlorum.Game.Appearance.OutfitManager;
using static Kettlorum.Game.Calendar.TokenEventManager.TokenEventDTO;

namespace Kettlorum.Game.Events;

/// <summary>A slot of the carousel. The nearer it is to the front, the larger it is.</summary>
/// <param name="parent">The strip that the slot belongs to.</param>
/// <param name="id">"SUPER0" to "SUPER2", or the slot's own id.</param>
public sealed partial class PopupGlobalEventWelcome2RouletteSlot(
    PopupGlobalEventWelcome2Roulette parent,
    string id,
    int index
) : Component
{
    const float SwapSeconds = .3f;

    static readonly Dictionary<OutfitId, string> clothes = new()
    {
        [OutfitId.Eyes_Boy] = "EYES",
        [OutfitId.Hair_Boy] = "HAIR",
        [OutfitId.Accesories_Boy] = "ACCE",
        [OutfitId.Suits_Boy] = "CLOTH",
        [OutfitId.Hat_Boy] = "HAT",
    };

    /// <summary>The distance from the front at which a slot is out of view.</summary>
    public float max_visible = 700;
    public float scale_min = .5f;
    public float shift_scale = 1.4f;
    public float shift_pow = 2.3f;

    SceneObject bg_content = null!;
    Sprite cover = null!;

    public string Id => id;
    public int Index => index;
    public SlotDTO Slot { get; private set; } = null!;

    /// <summary>The object that is animated when pranks come and go, and when the slot gets another prize.</summary>
    public SceneObject bg_pivot { get; private set; } = null!;

    protected override void Created()
    {
        bg_pivot = Object.AddChild("pivot");
        bg_content = bg_pivot.AddChild("content");
        Object.Add<Button>().Clicked += OnClick;
        Init();
        if (IsSuper)
            PopupGlobalEventWelcome2.onSuperUpdate += OnSuperUpdate;
    }

    protected override void Destroyed() => PopupGlobalEventWelcome2.onSuperUpdate -= OnSuperUpdate;

    internal bool IsSuper => id.StartsWith("SUPER", StringComparison.Ordinal);

    void Init()
    {
        Slot = TokenEventManager.instance.GetTokenEvent().GetSlot(id, out var slot)
            ? slot
            : throw new InvalidDataException($"roulette.json: there is no slot '{id}'.");
        bg_content.DestroyChildren();
        SlotPicture.Build(bg_content, Slot);
        cover = bg_content.Picture("interface/season/slot-blur", SlotPicture.Width).GetRequired<Sprite>();
        cover.State = Slot.rarity;
        ManualUpdate();
    }

    /// <summary>Returns the id of the slot's icon.</summary>
    public static string GetPrefabId(SlotDTO slot)
    {
        foreach (var amount in slot.prize.currencies)
        {
            if (amount is { currency_id: CurrencyId.Coins, value: 1 })
                return "COIN";
            if (amount is { currency_id: CurrencyId.Ingredients, value: 1 })
                return "SUPPLY";
            if (amount is { currency_id: CurrencyId.Gems, value: >= 50 })
                return "GEM_PACK";
            if (amount is { currency_id: CurrencyId.Tickets, value: >= 50 })
                return "TICKET_PACK";
        }
        if (slot.prize.species.Contains(1))
            return "SPICE";
        if (!slot.prize_type.StartsWith("O_", StringComparison.Ordinal))
            return slot.prize_type;
        return slot.prize.outfits.Select(static piece => clothes.GetValueOrDefault(piece.catBoyId))
                .OfType<string>()
                .FirstOrDefault()
            ?? slot.prize_type;
    }

    /// <summary>
    /// Makes the flat strip look like a drum: slots that are further from the front are smaller, and closer together.
    /// </summary>
    internal void ManualUpdate()
    {
        var x = bg_pivot.WorldPosition.X - parent.Object.WorldPosition.X;
        var distance = MathF.Abs(x);
        if (distance > max_visible)
            return;
        cover.Tint = Color.White.Fade(parent.Blur);
        bg_content.Scale = new(Math.Clamp(1 + distance / max_visible * (scale_min - 1), 0, 1));
        bg_content.X =
            -MathF.Sign(x) * MathF.Pow(shift_scale * distance / PopupGlobalEventWelcome2Roulette.Pitch, shift_pow);
    }

    internal void ResetPivot()
    {
        Tweens.Kill(bg_pivot);
        bg_pivot.Scale = Vector2.One;
        bg_pivot.Position = default;
    }

    void OnSuperUpdate() => Swap(bg_pivot, Init);

    /// <summary>Shrinks an object, changes it, and lets it grow again.</summary>
    internal static void Swap(SceneObject pivot, Action change)
    {
        Tweens.Kill(pivot);
        pivot
            .ScaleTo(0, SwapSeconds)
            .WithEase(Ease.InBack)
            .InRealTime()
            .Then(() =>
            {
                change();
                pivot.ScaleTo(1, SwapSeconds).WithEase(Ease.OutBack).InRealTime();
            });
    }

    void OnClick() => PopupGlobalEventWelcome2.instance?.bot_window.ShowMessage(Slot);
}
