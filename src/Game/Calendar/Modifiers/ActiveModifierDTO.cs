using System.Text.Json.Serialization;

namespace Kettlorum.Game.Calendar;

/// <summary>An active modifier, in the form in which it's saved.</summary>
public sealed class ActiveModifierDTO(ModifiersManager.ModifierDTO dto)
{
    /// <summary>
    /// This modifier's copy of its definition. If the player gets the same modifier again, its time or uses are added
    /// to this copy.
    /// </summary>
    public ModifiersManager.ModifierDTO dto { get; private set; } = dto;

    /// <summary>
    /// When the modifier started, in seconds since 1970. Use <see cref="ElapsedTime"/> instead, which copes with
    /// changes to the system clock.
    /// </summary>
    public int time_start { get; set; }

    public int used_stock { get; set; }

    /// <summary>Seconds left at the last tick.</summary>
    public int sRemainingTime { get; set; } = dto.timer;

    /// <summary>Uses left at the last tick.</summary>
    public int sRemainingStock { get; set; } = dto.count;

    [JsonIgnore]
    public int ElapsedTime => ModifiersManager.instance.Elapsed(dto.id);

    [JsonIgnore]
    public int RemainingStock => dto.count - used_stock;

    /// <summary>True if the modifier lasts for a number of uses, false if it lasts for a time.</summary>
    [JsonIgnore]
    public bool IsStocked => dto.timer == -1;

    /// <summary>Seconds until the modifier ends, or -1 if it lasts for a number of uses.</summary>
    public int GetETA() => IsStocked ? -1 : Math.Max(0, dto.timer - ElapsedTime);

    /// <summary>The fraction of the time or uses that is left.</summary>
    public float Remainder() =>
        IsStocked ? (float)RemainingStock / dto.count
        : dto.count == -1 ? (float)sRemainingTime / dto.timer
        : 0;

    public bool HasExpired() => IsStocked ? RemainingStock <= 0 : dto.count == -1 && ElapsedTime > dto.timer;

    public void Tick()
    {
        sRemainingStock = RemainingStock;
        sRemainingTime = GetETA();
    }

    public void ConsumeStock(int amount)
    {
        if (dto.count != -1)
            used_stock += amount;
    }

    internal void Extend(ModifiersManager.ModifierDTO extension)
    {
        if (IsStocked)
            dto = dto with { count = dto.count + extension.count };
        if (dto.count == -1)
            dto = dto with { timer = dto.timer + extension.timer };
        Tick();
    }
}
