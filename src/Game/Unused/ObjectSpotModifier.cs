namespace Kettlorum.Game.Unused;

/// <summary>Moves an object of the floor to another cell, for cafes whose layout changes with what is built.</summary>
public sealed class ObjectSpotModifier : Component
{
    public sealed record DTO(int p_x, int p_y, int p_z, Vector2 offset);

    public required ObjectSpot objSPOT;
    public List<DTO> settings = [];

    public void ModifierSpot(int settingPos)
    {
        var setting = settings[settingPos];
        objSPOT.p_x = setting.p_x;
        objSPOT.p_y = setting.p_y;
        objSPOT.p_z = setting.p_z;
        objSPOT.offset = setting.offset;
        if (Object.GetInChildren<ObjectIso>() is not { } iso)
            return;
        iso.p_x = setting.p_x;
        iso.p_y = setting.p_y;
        iso.p_z = setting.p_z;
        iso.offset = setting.offset;
        iso.RefreshIso();
    }
}
