namespace Kettlorum.Game.Machines;

/// <summary>One dish of a machine that looks different with each.</summary>
public abstract class DishAnimation
{
    public ProductId product_id;

    /// <summary>Counts in place of the enumeration when it is not empty.</summary>
    public string product_string_id = "";

    /// <summary>False: it is stretched to the time that the dish takes.</summary>
    public bool production_is_loop = true;

    public string Id => product_string_id.Length > 0 ? product_string_id : $"{product_id}";
}

/// <summary>Has an animation of its own for each dish.</summary>
public class MachineMultiple : Machine
{
    public sealed class AnimationDTO : DishAnimation
    {
        public required Controller animation;
        public string ProductId => Id;
    }

    Dictionary<string, AnimationDTO> dict_animations = [];
    public AnimationDTO[] animations = [];

    protected override void Created()
    {
        base.Created();
        dict_animations = animations.ToDictionary(static one => one.ProductId);
    }

    protected override void OnNormalPoke(Player? player)
    {
        if (product is not null && dict_animations.TryGetValue(product.Output, out var dish))
        {
            production_is_loop = dish.production_is_loop;
            ani.Controller = dish.animation;
        }
        base.OnNormalPoke(player);
    }
}

/// <summary>Has a whole model for each dish, of which one is seen.</summary>
public class MachineMultipleAni : Machine
{
    public sealed class AnimationDTO : DishAnimation
    {
        /// <summary>The model. Its animator is its own, or that of the first thing below it.</summary>
        public required SceneObject animation;

        internal Animator? Animator =>
            animation.Get<Animator>() ?? (animation.Children is [var first, ..] ? first.Get<Animator>() : null);
    }

    Dictionary<string, AnimationDTO> dict_animations = [];
    public AnimationDTO[] animations = [];

    protected override void Created()
    {
        base.Created();
        foreach (var one in animations)
            one.Animator?.KeepsState = true;
        Show(animations[0]);
        dict_animations = animations.ToDictionary(static one => one.Id);
    }

    protected override void OnNormalPoke(Player? player)
    {
        if (product is not null && dict_animations.TryGetValue(product.Output, out var dish))
        {
            production_is_loop = dish.production_is_loop;
            Show(dish);
        }
        base.OnNormalPoke(player);
    }

    void Show(AnimationDTO chosen)
    {
        ani = chosen.Animator ?? ani;
        foreach (var one in animations)
            one.animation.Active = one.animation.Name == chosen.animation.Name;
    }
}

/// <summary>Has one model that moves as the dish asks: its animator's "type" says which.</summary>
public class MachineMultipleAniBlend : Machine
{
    /// <summary>Counts only while a spot has one of these levels.</summary>
    public sealed record SpotDependency(string spot_string_id, params IReadOnlyList<int> spot_level);

    public sealed class AnimationDTO : DishAnimation
    {
        public SpotDependency? spot_level_dependency;

        /// <summary>The machine's place in the list.</summary>
        public int type;
    }

    public AnimationDTO[] animations = [];

    protected override void Created()
    {
        base.Created();
        for (var i = 0; i < animations.Length; i++)
            animations[i].type = i;
    }

    /// <summary>The first that fits. What names its dish by the enumeration alone is never found.</summary>
    public AnimationDTO? FindAnimation(string product_id) =>
        Array.Find(animations, one => one.product_string_id == product_id && Holds(one.spot_level_dependency));

    bool Holds(SpotDependency? dependency) =>
        dependency is null or { spot_string_id: "" }
        || dependency.spot_level.Contains(Owner.GetSpot(dependency.spot_string_id)?.GetLevel() ?? 0);

    protected override void OnNormalPoke(Player? player)
    {
        if (product is not null && FindAnimation(product.Output) is { } found)
        {
            production_is_loop = found.production_is_loop;
            SetNumber("type", found.type);
        }
        base.OnNormalPoke(player);
    }
}
