namespace Kettlorum.Game.Foodtruck;

/// <summary>A shelf with all trophies that the player has won, and the trophy of the current tour.</summary>
public sealed class PopupTrophyRoom : UiDialog
{
    const int MIN_SLOTS = 5;
    const int MaxSlotsWithoutScrolling = 7;
    const float SlotWidth = 102;

    protected override void Started()
    {
        base.Started();
        var tour = FoodtruckEventController.instance.GetCurrentTournamentID();
        var visible = FoodtruckTrophyManager.instance.GetVisibleTrophies(tour);
        var slots = Math.Max(MIN_SLOTS, visible.Count);
        // A trophy that is only half visible shows that there are more.
        var width = SlotWidth * (slots > MaxSlotsWithoutScrolling ? MaxSlotsWithoutScrolling - .5f : slots);
        Object
            .Popup(width + 290)
            .Ribbon("ftr_trophies")
            .Close(() => OnClick("close"))
            .Row(
                row =>
                    row.Piece("player", 190, 280, Player)
                        .Piece("shelf", width + 20, 300, shelf => Shelf(shelf, visible, slots, width, tour)),
                spacing: 16
            );
        SoundManager.instance.PlayFx("ui-popup-open");
        Enter();
    }

    static void Player(SceneObject card)
    {
        card.Nine("row", 190, 280);
        card.AddChild("face", Portrait.Of(Frame.Own, OmniPlayer.Human.SerializeOutfit()), new(0, 62)).Scale = new(1.2f);
        card.Read(
                AuthManager.instance.authUser.DisplayName is { Length: > 0 } known
                    ? $"{Markup.Escape(known)}"
                    : new Words("lbl_new_player"),
                20,
                y: -26
            )
            .Fit(166);
        var stars = card.Line(6);
        stars.Y = -72;
        stars.Picture("star", 30);
        stars.Display($"{OmniPlayer.Stars}", 26);
    }

    static void Shelf(
        SceneObject shelf,
        List<FoodtruckTrophyManager.TrophyData> trophies,
        int slots,
        float width,
        string tour
    )
    {
        var board = shelf.AddChild("board");
        board.Size = new(width + 20, 58);
        board.Y = -54;
        board.Add(new Sprite("interface/truck/shelf") { Stretch = true });
        var window = shelf.AddChild("window");
        window.Size = new(width, 300);
        if (slots > MaxSlotsWithoutScrolling)
            window.Add<ClipGroup>();
        var content = window.AddChild("content");
        content.Size = new(slots * SlotWidth, 300);
        content.Pivot = new(0, .5f);
        for (var i = 0; i < slots; i++)
            content.AddChild(
                $"trophy {i + 1}",
                slot => new TrophySlot(slot).SetData(trophies.ElementAtOrDefault(i), tour),
                new((i + .5f) * SlotWidth, 0)
            );
        var view = window.Add(
            new ScrollView
            {
                Content = content,
                Horizontal = true,
                Vertical = false,
            }
        );
        // Scrolls to the latest trophies.
        if (slots > MaxSlotsWithoutScrolling)
            view.NormalizedPosition = new(1, 1);
    }

    sealed class TrophySlot(SceneObject slot)
    {
        /// <param name="currentEventId">The current tour. Its trophy is faint until the player has won it.</param>
        internal void SetData(FoodtruckTrophyManager.TrophyData? trophy, string currentEventId)
        {
            var isCurrent = trophy?.idEvent == currentEventId;
            if (isCurrent)
                slot.Picture("interface/kit/halo", 150, y: 34).Pulse();
            var cup = slot.Picture(trophy?.idTrophyDict ?? "interface/truck/trophy-none", 84, y: 34);
            if (trophy is null)
                return;
            if (!trophy.isUnlocked)
                cup.Add(new Group { Opacity = .45f });
            else
                cup.DropIn();
            slot.Read(new Words(trophy.idLocalization), 17, y: -108).Wrap(SlotWidth - 8, shrinks: true);
            if (!isCurrent)
                return;
            slot.Nine("badge", 88, 28, y: 112);
            slot.Display("ftr_trophy_live", 14, y: 113);
        }
    }
}
