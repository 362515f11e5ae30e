namespace Kettlorum.Game;

/// <summary>How the cook celebrates a day that was won. So far there is one dance.</summary>
public sealed class DanceManager : OnePerGame<DanceManager>
{
    public enum DanceId { Dance }

    /// <summary>A dance, as a prize or part of an offer.</summary>
    public sealed record DanceOfferPieceDTO(DanceId outfit_id, string selection_id);

    readonly DanceDTO dances = new();

    public DanceDTO GetItem(DanceId id) => dances;
}

/// <summary>The dances of one kind, of which the cook dances one.</summary>
public sealed class DanceDTO
{
    readonly DanceLevelDTO first = new();

    public DanceLevelDTO GetSelection() => first;

    /// <summary>Null for a dance that there is not.</summary>
    public DanceLevelDTO? GetSelection(string _name) => first.name == _name ? first : null;
}

public sealed class DanceLevelDTO
{
    public string name = "";

    /// <summary>Which of the cook's motions it is, from 1 on.</summary>
    public int victory_pose = 1;

    /// <summary>Suits that it is danced in. Empty for a dance that goes with everything.</summary>
    public IReadOnlyList<string> exclusive_suits_boys = [], exclusive_suits_girls = [];
}
