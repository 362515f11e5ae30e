namespace Kettlorum.Game.Machines;

/// <summary>The bin. It takes the item that the cook has picked up last.</summary>
public sealed class TrashCan : ObjectPoke
{
    protected override void Created()
    {
        base.Created();
        manualCenter = true;
        center_offset = new(20, 40);
    }

    /// <summary>On days on which the player loses by using the bin, shows tape across it.</summary>
    protected override void Started()
    {
        base.Started();
        if (!Owner.HasModifier(ModifierIds.Trashless))
            return;
        var tape = Object.Picture("interface/season/tape", 80, center_offset.X, center_offset.Y + 8);
        tape.Rotation = 14;
        tape.GetRequired<Sprite>().SortOrder = 1;
    }

    public override void Poke(Player player, ObjectMove.ActionDTO action)
    {
        var id = player.Carry.PeepProduct();
        if (id != "None")
        {
            player.Carry.UngrabProduct(id);
            Owner.OnUngrabProduct(id, this);
            ShowJapanTeapot(id);
            Owner.PlayFx("trash");
        }
        Owner.OnPoke(Object.Name, player.Carry, "", macLock: false, macProdDT: 0);
        base.Poke(player, action);
    }

    /// <summary>If the cook has thrown away a teapot, puts it back on its shelf.</summary>
    public void ShowJapanTeapot(string product_id)
    {
        if (product_id != "Teapot_Jap")
            return;
        foreach (var machine in WorldIso.instance.GetMachines())
            if (machine is MacTeapotJap { IsOneAway: true } teapot && teapot.omni_player?.name == Owner.name)
            {
                teapot.Show();
                teapot.ShowTeapot();
                return;
            }
    }
}
