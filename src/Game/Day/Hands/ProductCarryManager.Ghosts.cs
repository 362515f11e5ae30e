namespace Kettlorum.Game.Day;

/// <summary>
/// The ghosts on a tray, which are faint images of the dishes that are still missing. A dish that is served takes the
/// place of its ghost.
/// </summary>
public sealed partial class ProductCarryManager
{
    /// <summary>The light effects on this tray, for dishes that were prepared with spices.</summary>
    public readonly List<EffectEmpoweredTray> empower_fxs = [];

    public void SetGhostProduct(ProductCarry.ProductCarryDTO p)
    {
        if (!p.IsNone)
            Array.Find(inventory, static place => place.CanChost())?.SetGhost(p, omni_player);
    }

    public void HideGhosts()
    {
        foreach (var place in inventory)
            place.HideGhost(omni_player);
    }

    public bool GrabProductWithGhost(ProductCarry.ProductCarryDTO p)
    {
        if (PlaceFor(p) is not { } place)
            return false;
        place.Grab(p, omni_player, radioactive: false);
        UpdateCarryCount();
        return true;
    }

    /// <summary>Puts a single dish on the tray: the first of the given dishes that's still missing there.</summary>
    public bool GrabProductWithGhost(ProductCarry.ProductCarryDTO[] ps, out string grab_id)
    {
        grab_id = Array.Find(ps, GrabProductWithGhost)?.Id ?? "None";
        return grab_id != "None";
    }

    /// <summary>Puts each of the given dishes on the tray if it's still missing there.</summary>
    public bool GrabProductsWithGhost(ProductCarry.ProductCarryDTO[] ps, out List<string> grab_id)
    {
        grab_id = [];
        foreach (var p in ps)
            if (PlaceFor(p) is { } place)
                Serve(place, p, grab_id);
        UpdateCarryCount();
        return grab_id.Count > 0;
    }

    /// <summary>Puts all missing dishes on the tray, without taking them from the cook.</summary>
    public bool FulfillGhosts(out List<string> grab_id)
    {
        grab_id = [];
        foreach (var place in inventory)
            if (place is { Product: null, Ghost: { } ghost })
                Serve(place, ghost, grab_id);
        UpdateCarryCount();
        return grab_id.Count > 0;
    }

    public void StopFX()
    {
        foreach (var effect in empower_fxs)
            if (effect is { IsDestroyed: false, isEnd: false } && effect.Object.ActiveInTree)
                effect.ByeBye();
    }

    ProductCarry? PlaceFor(ProductCarry.ProductCarryDTO p) =>
        p.IsNone ? null : Array.Find(inventory, place => place.CanGrab() && place.Ghost?.Id == p.Id);

    void Serve(ProductCarry place, ProductCarry.ProductCarryDTO p, List<string> served)
    {
        place.Grab(p, omni_player, radioactive: false);
        served.Add(p.Id);
        if (omni_player.GetProduct(p.Id)?.empower?.status.stock is not > 0)
            return;
        if (
            EffectsManager
                .instance.AddEffect(EffectId.EmpoweredTray, place.Object.WorldPosition)
                ?.Get<EffectEmpoweredTray>() is
            { } effect
        )
            empower_fxs.Add(effect);
    }
}
