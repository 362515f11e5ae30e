namespace Kettlorum.Game;

public static class GlobalEventConfig
{
    /// <summary>The cafe of the last great season.</summary>
    public const StageId LATEST_SEASON = StageId.VAL24;

    /// <summary>Seasons that will not come back, and the last Valentine's. In universal time.</summary>
    public static readonly (DateTime Start, DateTime End)
        END_EXPIRE = (Day(2022, 12, 5), Day(2022, 12, 5)),
        VAL_EXPIRE = (Day(2024, 2, 1), Day(2024, 3, 1));

    static DateTime Day(int year, int month, int day) => new(year, month, day, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>For content, which knows them by name.</summary>
    public static (DateTime Start, DateTime End) FindWindow(string name) => name switch
    {
        nameof(END_EXPIRE) => END_EXPIRE,
        nameof(VAL_EXPIRE) => VAL_EXPIRE,
        _ => throw new InvalidDataException($"There is no season named '{name}'."),
    };

    /// <summary>The season lets the player open this cafe for less. So far none does.</summary>
    public static bool IS_STAGE_IN_SALE(StageId stage_id) => false;
}
