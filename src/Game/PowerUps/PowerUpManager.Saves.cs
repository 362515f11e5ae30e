namespace Kettlorum.Game;

public sealed partial class PowerUpManager
{
    public static string SelectionSaveId(int i) => $"_pu_sel{i}";
    public static string UnlockSaveId(int i) => $"_pu_unl{i}";

    protected override void Started() => SaveManager.instance.Follow(OnLoadingData, OnLoadData, priority: 2);

    void OnLoadingData()
    {
        for (var i = 0; i < selection.Length; i++)
        {
            SaveManager.instance.RegisterData(SelectionSaveId(i), selection[i].value);
            SaveManager.instance.RegisterData(UnlockSaveId(i), selection[i].unlocked);
        }
        foreach (var kind in powerUps) SaveManager.instance.RegisterData(kind.SaveId, kind.Stock);
    }

    void OnLoadData()
    {
        for (var i = 0; i < selection.Length; i++)
            (selection[i].value, selection[i].unlocked) = (SaveManager.instance.GetDataString(SelectionSaveId(i)), SaveManager.instance.GetDataBool(UnlockSaveId(i)));
        foreach (var kind in powerUps) kind.SetStock(SaveManager.instance.GetDataInt(kind.SaveId), save: false);
    }
}
