namespace Kettlorum.Game.Events;

/// <summary>
/// One prize on the season's shelf. Outfits and dances can be previewed while the player can't take them.
/// </summary>
public sealed class PopupGlobalEventWelcomePrize : Component
{
    const float TakenOpacity = .38f;

    SceneObject prizeObject = null!;
    SceneObject glow = null!;
    SceneObject check = null!;
    SceneObject info = null!;
    SceneObject? locker;

    /// <summary>True once the prize's cup is full.</summary>
    bool isOpened;

    public required PopupGlobalEventWelcomePrizesTable parent { get; init; }
    public required HarvestEventPrizeDTO prize { get; init; }
    public required int index { get; init; }
    public required bool isFree { get; init; }

    /// <summary>True while the prize is under a glass cover, because the player doesn't have the season pass.</summary>
    public bool Locked
    {
        get;
        set
        {
            field = value;
            locker?.Active = value;
        }
    }

    static HarvestEventManager.HarvestEventDTO Cups => HarvestEventManager.instance.GetHarvestEvent();

    bool Checked => Cups.IsChecked(index, !isFree);

    public bool Available => isOpened && !Locked && !prize.isSadPrize && !Checked;

    bool CanPreview => !Available && (PieceToWear is not null || Dance is not null);

    SeasonGift.OutfitPrize? PieceToWear => prize.outfits.Find(static piece => piece.IsNamed);
    SeasonGift.DancePrize? Dance => prize.dances.Find(static dance => dance.danceId.Length > 0);

    protected override void Created()
    {
        Object.Size = new(118, 128);
        if (prize.isSadPrize)
            return;
        glow = Object.Picture(Pieces.Kit + "halo", 150);
        Object.Picture("interface/season/stand", 103, 0, -47).GetRequired<Sprite>().State = prize.rarity switch
        {
            OutfitManager.RarityId.Blue => "blue",
            OutfitManager.RarityId.Purple => "violet",
            OutfitManager.RarityId.Orange => "orange",
            _ => "green",
        };
        var (art, amount) = GiftPicture.Of(prize);
        prizeObject = Object.Picture(art);
        prizeObject.Size = new(70);
        if (!isFree)
            locker = Object.Picture("interface/season/cover", 122, 2, 14);
        if (amount.Length > 0)
            Object.Amount($"{amount}", 17, 0, -32);
        check = Object.Picture(Pieces.Kit + "check", 50, 0, 6);
        info = Object.Picture(Pieces.Kit + "round-lilac", 30, -42, 44);
        info.Picture("info", 18, 0, 1);
        Object.Add<Button>().Clicked += OnClick;
        locker?.Active = Locked;
        // The player already owns the welcome present, but its tick stays hidden until they have been told about it.
        Show(isTaken: Checked && (index > 0 || !isFree || !parent.popup.IsWelcoming));
    }

    void Show(bool isTaken)
    {
        check.Active = isTaken;
        prizeObject.FadeTo(isTaken ? TakenOpacity : 1, 0);
        glow.Active = Available;
        info.Active = CanPreview;
        Object.GetRequired<Button>().Interactable = Available || CanPreview;
    }

    internal void Open()
    {
        isOpened = true;
        if (!prize.isSadPrize)
            Show(check.Active);
    }

    /// <summary>Shows a tick if the player has taken the prize.</summary>
    internal void UpdateCheck()
    {
        if (prize.isSadPrize)
            return;
        var isNew = Checked && !check.Active;
        Show(Checked);
        if (isNew)
            check.DropIn();
    }

    /// <summary>Lifts the glass cover, because the player now has the season pass.</summary>
    /// <param name="delay">Seconds until the cover lifts, or null if it is out of view and needs no animation.</param>
    internal void Unlock(float? delay)
    {
        if (!Locked)
            return;
        if (delay is { } seconds && locker is not null)
        {
            Padlocks.Burst(locker, seconds);
            AfterReal(seconds, () => SoundManager.instance.PlayFx($"ui-knife-{index % 2 + 1}"));
        }
        Locked = false;
        if (!prize.isSadPrize)
            Show(check.Active);
    }

    void OnClick()
    {
        if (Available)
            Claim();
        else if (CanPreview)
            TryPreview();
    }

    /// <summary>
    /// Takes the prize. Giving it and marking it as taken happen in the same frame, so that neither is
    /// saved without the other.
    /// </summary>
    void Claim()
    {
        var bundle = Cups.ClaimPrize(index, !isFree);
        bundle.SingleCurrencyEmitPos = prizeObject.WorldPosition;
        PopupClaimPrize.CreateSequence(bundle);
        SoundManager.instance.PlayFx("ui-star-2");
        UpdateCheck();
        parent.Refresh();
    }

    /// <summary>Shows the prize on the cook. The popup has a button that leads to the season pass.</summary>
    void TryPreview() =>
        PopupManager.instance.ShowPopup(
            PopupId.OutfitDescription,
            popup =>
            {
                if (popup?.Get<PopupOutfitDescription>() is not { } details)
                    return;
                SoundManager.instance.PlayFx("ui-click");
                details.SetDataGlobalEvent(() => parent.popup.OnClick("purchase"));
                if (PieceToWear?.Choose(isTaken: Checked) is var (kind, name))
                    details.SetOutfit(kind, name);
                else if (DanceManager.instance.Dances.GetSelection(Dance!.danceId) is { } dance)
                    details.SetDance(dance);
            }
        );
}
