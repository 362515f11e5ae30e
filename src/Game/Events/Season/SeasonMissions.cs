namespace Kettlorum.Game;

/// <summary>All missions of the season: first those to be taken, then those on their way, those to be begun, and those that are done.</summary>
public sealed class SeasonMissions : Component
{
    const float Width = 956, Height = 366, ClaimSeconds = .6f;

    protected override void Created() => Build();

    void Build()
    {
        Object.DestroyChildren();
        var home = Object.Child("list");
        home.Size = new(Width, Height);
        new Box(home, Width).List(Height, list =>
        {
            foreach (var group in LocalTracking.instance.GetAllMissionGroups().Values.OrderBy(Turn)) Row(list, group);
        }, spacing: 8);
    }

    static float Turn(MissionGroupDTO group)
    {
        var mission = group.GetCurrentMission();
        return mission.IsClaimable() ? 0 : !mission.active ? 3 : mission.objective_progress == 0 ? 2 : 2 - (float)mission.objective_progress / mission.objective_target;
    }

    void Row(Box list, MissionGroupDTO group)
    {
        var mission = group.GetCurrentMission();
        list.Card(card => card.Row(row =>
        {
            row.Column(words => words.Text(mission.GetTitle(), 20).Text(mission.GetDescription(), 16), spacing: 2, align: 0).Push();
            row.Picture(SeasonLook.Token, 34).Text($"+{mission.reward_value}", 20);
            if (mission.IsClaimable()) row.Button("season_claim", () => Claim(group), height: 48, width: 170).Named($"claim {group.level}");
            else if (!mission.active) row.Picture(Pieces.Kit + "check", 40);
            else row.Bar((float)mission.objective_progress / mission.objective_target, width: 110).Text($"{mission.objective_progress}/{mission.objective_target}", 18);
        }), isChosen: mission.IsClaimable());
    }

    /// <summary>Paid and marked in one frame; the tokens fly to their bar after that.</summary>
    void Claim(MissionGroupDTO group)
    {
        if (!group.GetCurrentMission().IsClaimable()) return;
        HarvestEventManager.instance.Harvest(group.GetCurrentMission().reward_value, Pointer.Position, 0, canMulti: true, "none", isPay: true);
        group.OnClaimed();
        SaveManager.instance.Save(saveCloud: false, "mission");
        SoundManager.instance.PlayFx("coin-cash");
        After(ClaimSeconds, Build);
    }
}
