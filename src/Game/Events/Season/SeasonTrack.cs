namespace Kettlorum.Game;

/// <summary>The cups of the season on a long shelf. Above each stands the prize for everybody, below it, under glass, the one for those who have the pass.</summary>
public sealed class SeasonTrack : Component
{
    const float Width = 968, Height = 372, Pitch = 128;

    readonly List<Cell> cells = [];
    ScrollView view = null!; // From Created on.

    static HarvestEventManager.HarvestEventDTO Cups => HarvestEventManager.instance.GetHarvestEvent();

    protected override void Created()
    {
        Object.Size = new(Width, Height);
        Object.Add<ClipGroup>();
        var shelf = Object.Child("shelf");
        shelf.Size = new(Cups.milestones.Count * Pitch, Height);
        view = Object.Add(new ScrollView { Content = shelf, Horizontal = true, Vertical = false });
        for (var i = 0; i < Cups.milestones.Count; i++) BuildCup(shelf, i);
        foreach (var cell in cells) cell.Refresh();
    }

    protected override void Started()
    {
        // The first cup that is not full yet stands in the middle.
        Cups.GetMilestone(Cups.current_harvest, out var last, out _);
        view.NormalizedPosition = new(Math.Clamp((last - 2) * Pitch / view.Reach.X, 0, 1), 0);
        if (Cups.Watch() > 0) SoundManager.instance.PlayFx("ui-bar-fill");
    }

    /// <summary>The player has the pass now: the glasses lift.</summary>
    internal void Unlock()
    {
        foreach (var cell in cells) cell.Refresh();
        SoundManager.instance.PlayFx("ui-knife-1");
    }

    void BuildCup(SceneObject shelf, int i)
    {
        var (cup, milestone) = (shelf.Child($"cup {i}"), Cups.milestones[i]);
        cup.X = (i + .5f) * Pitch - shelf.Size.X / 2;
        var isFull = Cups.current_harvest >= milestone.target;
        cup.Nine("bar", Pitch, 30, 0, -8);
        cup.Picture("interface/season/cup", 66).Need<Sprite>().State = isFull ? "full" : "empty";
        cup.Display($"{milestone.target}", 18, 0, -44);
        cells.Add(new(cup, i, isGolden: false, milestone.prize_free));
        cells.Add(new(cup, i, isGolden: true, milestone.prize_paid));
    }

    /// <summary>One prize on the shelf.</summary>
    sealed class Cell
    {
        const string Tag = "source_event", PassTag = "source_iap";

        readonly int index;
        readonly bool isGolden;
        readonly HarvestEventPrizeDTO prize;
        readonly SceneObject place, tick, glow;
        readonly SceneObject? cover;

        internal Cell(SceneObject cup, int index, bool isGolden, HarvestEventPrizeDTO prize)
        {
            (this.index, this.isGolden, this.prize) = (index, isGolden, prize);
            place = cup.Child(isGolden ? "golden" : "free");
            (place.Size, place.Y) = (new(112, 118), isGolden ? -118 : 110);
            glow = place.Picture(Pieces.Kit + "halo", 130);
            place.Picture("interface/season/stand", 104, 0, -42).Need<Sprite>().State = prize.rarity switch
            {
                OutfitManager.RarityId.Blue => "blue",
                OutfitManager.RarityId.Purple => "violet",
                OutfitManager.RarityId.Orange => "orange",
                _ => "green",
            };
            var (art, amount) = GiftPicture.Of(prize);
            place.Picture(art, 62, 0, 8);
            if (amount.Length > 0) place.Display($"{amount}", 20, 30, -16);
            if (isGolden) cover = place.Picture("interface/season/cover", 104, 0, 6);
            tick = place.Picture(Pieces.Kit + "check", 46, 26, 24);
            place.Add<Button>().Clicked += Take;
        }

        bool IsTaken => Cups.IsChecked(index, isGolden);
        bool IsLocked => isGolden && GlobalEventManager.instance.GetEvent()?.IsPassOwned != true;
        bool IsAvailable => !IsTaken && !IsLocked && !prize.isSadPrize && Cups.current_harvest >= Cups.milestones[index].target;

        internal void Refresh()
        {
            (tick.Active, glow.Active) = (IsTaken, IsAvailable);
            cover?.Active = IsLocked;
            place.Need<Button>().Interactable = IsAvailable;
        }

        /// <summary>Given and marked in one frame, so that neither is ever saved without the other; then it is shown.</summary>
        void Take()
        {
            if (!IsAvailable) return;
            var bundle = new PopupClaimPrizeDTO { SingleCurrencyEmitPos = place.WorldPosition };
            prize.AddTo(bundle, isGolden ? PassTag : Tag, isGolden ? $"pass{index + 1}" : $"free{index + 1}");
            if (isGolden) Cups.CheckGoldenPrize(index);
            else Cups.CheckNormalPrize(index);
            PopupClaimPrize.CreateSequence(bundle);
            SoundManager.instance.PlayFx("ui-star-2");
            Refresh();
            tick.DropIn();
        }
    }
}
