namespace Kettlorum.Game.Economy;

/// <summary>
/// Start here to understand the cupboard. Between two days, the player can cook dishes ahead with spices (<see
/// cref="IngredientManager"/>). That takes real time. On the following days, such a portion is served whenever a guest
/// orders the dish, and the guest pays more for it. Each dish has its own portions (<see cref="EmpowerDTO"/>), while
/// this class looks at all of them. The popup is in Shop/Cupboard.
/// </summary>
public sealed partial class EmpowerManager : OnePerGame<EmpowerManager>
{
    static IEnumerable<EmpowerDTO> Trays =>
        ProductManager.instance.items.Select(static dish => dish.empower).OfType<EmpowerDTO>();

    /// <summary>
    /// Returns true if a dish of the current cafe has been cooked ahead, but not put into the cupboard yet.
    /// </summary>
    public bool HasNewStuff() =>
        ProductManager
            .instance.GetItems(LevelManager.instance.Stage)
            .Exists(static dish =>
                dish.GetLevel() > 0
                && dish.empower is { } tray
                && tray.IsValid()
                && tray.GetStatus() == EmpowerStatusDTO.CookStatus.Ready
            );

    /// <summary>Returns how many portions of all dishes are ready, in all cafes.</summary>
    public int GetTotalEmpowerStock() =>
        Trays.Select(static tray => tray.status).Distinct().Sum(static status => status.stock);
}
