namespace Kettlorum.Game.Online;

/// <summary>The ranking of the current season. Players who aren't in the list see their own place below it.</summary>
public sealed class BmPanelRanking : Component
{
    SceneObject loading = null!;
    Label txt_note = null!;
    SceneObject? list;

    /// <summary>Scrolls the list to a row.</summary>
    ScrollViewSeeker? cont_seeker;

    /// <summary>The player's row in the list, or -1 if they aren't in it.</summary>
    int mySpot = -1;

    /// <summary>True if the list must be loaded when the tab is next opened.</summary>
    bool flag_load = true;

    protected override void Created()
    {
        Object.Box().Spinner().Get(out loading!).At(0, 0);
        txt_note = Object.Read("", 21, y: -20).Wrap(420);
        loading.Active = false;
    }

    protected override void Enabled()
    {
        if (flag_load)
            LoadRankingList();
        SeekMe();
    }

    public void SeekMe()
    {
        if (mySpot >= 0)
            cont_seeker?.ScrollTo(mySpot);
    }

    public void LoadRankingList()
    {
        flag_load = false;
        loading.Active = true;
        txt_note.Text = "";
        VS_SaveSystem.instance.LoadRanking(
            $"{LevelManager.instance.Stage}",
            success =>
            {
                if (!IsDestroyed)
                    OnLoadRanking(success);
            }
        );
    }

    public void OnLoadRanking(bool success)
    {
        loading.Active = false;
        var ranking = VS_SaveSystem.instance.LoadedRanking;
        if (!success || ranking is not [{ } me, ..])
        {
            txt_note.Text = $"{new Words("duel_ranking_error")}";
            flag_load = true;
            return;
        }
        if (ranking.Count < 2)
        {
            txt_note.Text = $"{new Words("duel_ranking_empty")}";
            return;
        }
        var entries = ranking.Skip(1).OfType<VS_SaveSystem.RankingDTO>().ToList();
        var ownEntry = entries.Find(static cook => cook.isMe);
        mySpot = ownEntry is null ? -1 : entries.IndexOf(ownEntry);
        if (me is { score: > 0, rank: <= 20 })
            MissionTrackerInGame.ReachTop20();
        list?.Destroy();
        list = Object.AddChild("list");
        list.Y = ownEntry is null ? 32 : 0;
        new Box(list, 540)
            .List(
                ownEntry is null ? 244 : 310,
                rows =>
                {
                    foreach (var cook in entries)
                        rows.Piece($"rank-{cook.rank}", 500, 46, row => BuildRow(row, cook, cook == ownEntry));
                },
                spacing: 6
            )
            .Get(out ScrollView view);
        cont_seeker = list.Add(new ScrollViewSeeker(view, spaceAbove: 110));
        SeekMe();
        if (ownEntry is null)
            PinMe(me);
    }

    /// <summary>
    /// Shows the player's own place below the list, with a moving arrow as a hint that it's further down.
    /// </summary>
    void PinMe(VS_SaveSystem.RankingDTO me)
    {
        var pinned = list!.Place("me", new(-16, -160));
        pinned.AddChild("row", row => BuildRow(row, me, isMe: true));
        var arrow = pinned.Picture("arrow", 30, 266, 4);
        arrow.Rotation = -90;
        arrow.MoveYTo(-1, .5f).WithEase(Ease.Linear).Loop(yoyo: true);
    }

    /// <summary>Adds a row. If the player hasn't won any points yet, their place is shown as "+99".</summary>
    static void BuildRow(SceneObject row, VS_SaveSystem.RankingDTO cook, bool isMe)
    {
        var rank = isMe && cook.score < 1 ? 10000 : cook.rank;
        row.Nine(isMe ? "row-active" : "row", 500, 46);
        if (rank <= 3)
            row.Picture($"interface/prize/medal-{rank}", 28, -220);
        else
            row.Read($"{(rank < 100 ? $"{Numbers.Format(rank)}." : "+99.")}", 19, -220);
        // Shows the player's current look, and not the one from their last duel.
        var face = row.AddChild(
            "face",
            isMe ? Portrait.Of(Frame.Own, OmniPlayer.Human.SerializeOutfit()) : Portrait.Of(Frame.Plain, cook.datax),
            new(-170, 0)
        );
        face.Scale = new(.4f);
        row.Read($"{Markup.Escape(cook.name)}", 20, -140, 1, align: 0).Fit(230);
        row.Picture("trophy", 26, 130);
        row.Read($"{cook.score:N0}", 20, 154, 1, align: 0);
    }
}
