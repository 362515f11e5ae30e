namespace Kettlorum.Game.Machines;

/// <summary>A stove that a whole teapot is put on: it gives as many cups as the pot holds, and then the pot goes back to its shelf.</summary>
public sealed class MacStoveJap : MachineMultipleAniBlend
{
    const string PotOfTea = "MatchaTea_Jap";

    List<MacTeapotJap> _teapotsJap = [];

    /// <summary>Those of the same player, in the order in which they came to the floor.</summary>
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
