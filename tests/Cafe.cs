namespace Kettlorum.Tests;

/// <summary>The empty floor of a cafe, with nothing on it but what the test puts there.</summary>
public abstract class Cafe : Stage
{
    protected OmniPlayer Human { get; } = new();
    protected OmniPlayer Rival { get; } = new();

    /// <summary>Builds the floor at once. Components on the map start in the first frame.</summary>
    /// <param name="cooks">If true, each player gets a cook. The map must then contain the players' desks.</param>
    protected WorldIso Open(int columns, int rows, Template? map = null, bool versus = false, bool cooks = false)
    {
        SceneObject.Build(
            "downloads",
            root =>
                root.Add(
                    new DLCManager
                    {
                        dlc_res = new() { map_tile = map ?? (_ => { }), map_tile_vs = map },
                    }
                )
        );
        SceneObject.Build(
            "seats",
            root =>
                root.Add(
                    new PlayerManager
                    {
                        omni_player1 = Human,
                        omni_player2 = versus ? Rival : null,
                        IsOn = cooks,
                    }
                )
        );
        return SceneObject.Build<WorldIso>(
            "floor",
            floor =>
                floor.Add(
                    new WorldIso
                    {
                        grid_x = columns,
                        grid_y = rows,
                        map_tile = floor.AddChild("map_tile"),
                        dimenstion_p2 = floor.AddChild("half 2"),
                        map_type = versus ? WorldIso.MapType.VERSUS : WorldIso.MapType.SINGLEPLAYER,
                    }
                )
        );
    }

    protected static T Put<T>(string name, int x, int y, T component, Action<ObjectIso>? place = null)
        where T : Component
    {
        SceneObject.Build(name, Standing(x, y, place, component), WorldIso.instance.map_tile);
        return component;
    }

    protected static Template Standing(
        int x,
        int y,
        Action<ObjectIso>? place = null,
        params ReadOnlySpan<Component> components
    )
    {
        var copy = components.ToArray();
        return root =>
        {
            var iso = root.Add(new ObjectIso { p_x = x, p_y = y });
            place?.Invoke(iso);
            foreach (var component in copy)
                root.Add(component);
        };
    }
}
