namespace Kettlorum.Game.Machines;

/// <summary>
/// A stove for a whole teapot. It yields as many cups as the pot holds, and after that the pot returns to its shelf.
/// </summary>
public sealed class MacStoveJap : MachineMultipleAniBlend
{
    const string PotOfTea = "MatchaTea_Jap";

    List<MacTeapotJap> _teapotsJap = [];

    /// <summary>The shelves with teapots that belong to the same player, in the order of their creation.</summary>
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
                        .Where(pot => pot.omni_player?.name == Owner.name),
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
