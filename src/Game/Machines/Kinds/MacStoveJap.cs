namespace Kettlorum.Game.Machines;

/// <summary>
/// A stove that cooks a whole teapot at once. It then holds as many cups as the pot does. When the last cup has been
/// taken, the pot returns to its shelf.
/// </summary>
public sealed class MacStoveJap : MachineMultipleAniBlend
{
    const string PotOfTea = "MatchaTea_Jap";

    List<MacTeapotJap> _teapotsJap = [];

    /// <summary>The teapot shelves of the stove's owner, in the order of their creation.</summary>
    List<MacTeapotJap> Teapots
    {
        get
        {
            if (_teapotsJap.Count == 0)
                _teapotsJap =
                [
                    .. WorldIso
                        .instance.GetMachines()
                        .OfType<MacTeapotJap>()
                        .Where(teapot => teapot.omni_player?.name == Owner.name),
                ];
            return _teapotsJap;
        }
    }

    bool IsTea => Product?.Output == PotOfTea;

    protected override void OnProductionDone()
    {
        if (IsTea && Teapots is [var pot, ..])
            FinishRun(pot.Data.GetQuantity(pot.Level));
        else
            base.OnProductionDone();
    }

    protected override void OnGrab()
    {
        if (!IsTea || GetRemainingStock() != 0 || Teapots.Find(static pot => pot.IsOneAway) is not { } pot)
            return;
        pot.ShowTeapot();
        pot.Show();
    }
}
