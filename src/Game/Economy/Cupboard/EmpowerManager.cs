namespace Kettlorum.Game.Economy;

/// <summary>
/// Start here for the cupboard. Between two days the player cooks dishes ahead, with spices (<see cref="IngredientManager"/>). That takes
/// its time, on the clock on the wall. In the next days such a portion is served whenever its dish is ordered, and the guest pays more.
/// Every dish knows its own portions (<see cref="EmpowerDTO"/>); this one looks at all of them. What the player sees is in Window.
/// </summary>
public sealed partial class EmpowerManager : OnePerGame<EmpowerManager>
{
    static IEnumerable<EmpowerDTO> Trays =>
        ProductManager.instance.items.Select(static dish => dish.empower).OfType<EmpowerDTO>();

    /// <summary>In this cafe something has been cooked and waits to be put away.</summary>
    public bool HasNewStuff() =>
        ProductManager
            .instance.GetItems(LevelManager.instance.Stage)
            .Exists(static dish =>
                dish.GetLevel() > 0
                && dish.empower is { } tray
                && tray.IsValid()
                && tray.GetStatus() == EmpowerStatusDTO.CookStatus.Ready
            );

    /// <summary>Portions of all cafes.</summary>
    public int GetTotalEmpowerStock() =>
        Trays.Select(static tray => tray.status).Distinct().Sum(static status => status.stock);
}
