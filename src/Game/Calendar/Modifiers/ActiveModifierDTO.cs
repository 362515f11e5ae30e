using System.Text.Json.Serialization;

namespace Kettlorum.Game.Calendar;

/// <summary>A modifier that is on, as it lies in the save.</summary>
public sealed class ActiveModifierDTO(ModifiersManager.ModifierDTO dto)
{
    /// <summary>Its own copy of the prank: whoever wins the same again adds to it.</summary>
    public ModifiersManager.ModifierDTO dto { get; private set; } = dto;

    /// <summary>When it began, in seconds since 1970. Ask <see cref="ElapsedTime"/>.</summary>
    public int time_start { get; set; }

    public int used_stock { get; set; }

    /// <summary>What was left of both when the clock was last looked at.</summary>
    public int sRemainingTime { get; set; } = dto.timer;

    /// <inheritdoc cref="sRemainingTime"/>
    public int sRemainingStock { get; set; } = dto.count;

    [JsonIgnore]
    public int ElapsedTime => ModifiersManager.instance.Elapsed(dto.id);

    [JsonIgnore]
    public int RemainingStock => dto.count - used_stock;

    /// <summary>It lasts until it is used up.</summary>
    [JsonIgnore]
    public bool IsStocked => dto.timer == -1;

    /// <summary>Seconds; -1 for one that no clock ends.</summary>
    public int GetETA() => IsStocked ? -1 : Math.Max(0, dto.timer - ElapsedTime);

    /// <summary>The share that is left.</summary>
    public float Remainder() =>
        IsStocked ? (float)RemainingStock / dto.count
        : dto.count == -1 ? (float)sRemainingTime / dto.timer
        : 0;

    public bool HasExpired() => IsStocked ? RemainingStock <= 0 : dto.count == -1 && ElapsedTime > dto.timer;

    public void Tick() => (sRemainingStock, sRemainingTime) = (RemainingStock, GetETA());

    public void ConsumeStock(int amount)
    {
        if (dto.count != -1)
            used_stock += amount;
    }

    internal void Extend(ModifiersManager.ModifierDTO by)
    {
        if (IsStocked)
            dto = dto with { count = dto.count + by.count };
        if (dto.count == -1)
            dto = dto with { timer = dto.timer + by.timer };
        Tick();
    }
}
