namespace Kettlorum.Game.Machines;

/// <summary>The animation for one of the dishes, for machines whose animation depends on the dish.</summary>
public abstract class DishAnimation
{
    public ProductId product_id;

    /// <summary>The ID of the dish. If it's empty, <see cref="product_id"/> is used instead.</summary>
    public string product_string_id = "";

    /// <summary>
    /// True if the animation is repeated while the dish is being made. If false, it's stretched to the time that the
    /// dish takes.
    /// </summary>
    public bool production_is_loop = true;

    public string Id => product_string_id.Length > 0 ? product_string_id : $"{product_id}";
}

/// <summary>A machine with several animations, one for each dish.</summary>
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
        dict_animations = animations.ToDictionary(static entry => entry.ProductId);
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

/// <summary>
/// A machine with several complete models, one for each dish. Only the model for the current dish is visible.
/// </summary>
public class MachineMultipleAni : Machine
{
    public sealed class AnimationDTO : DishAnimation
    {
        /// <summary>The model. Its animator belongs to the model itself or to its first child.</summary>
        public required SceneObject animation;

        internal Animator? Animator =>
            animation.Get<Animator>() ?? (animation.Children is [var first, ..] ? first.Get<Animator>() : null);
    }

    Dictionary<string, AnimationDTO> dict_animations = [];
    public AnimationDTO[] animations = [];

    protected override void Created()
    {
        base.Created();
        foreach (var entry in animations)
            entry.Animator?.KeepsState = true;
        Show(animations[0]);
        dict_animations = animations.ToDictionary(static entry => entry.Id);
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
        foreach (var entry in animations)
            entry.animation.Active = entry.animation.Name == chosen.animation.Name;
    }
}

/// <summary>
/// A machine with one model, whose animation depends on the dish. The animator's parameter "type" selects the
/// animation.
/// </summary>
public class MachineMultipleAniBlend : Machine
{
    /// <summary>A condition that holds while a spot has one of these upgrade levels.</summary>
    public sealed record SpotDependency(string spot_string_id, params IReadOnlyList<int> spot_level);

    public sealed class AnimationDTO : DishAnimation
    {
        public SpotDependency? spot_level_dependency;

        /// <summary>
        /// The index of this animation in the machine's list, which is also the value of the parameter "type".
        /// </summary>
        public int type;
    }

    public AnimationDTO[] animations = [];

    protected override void Created()
    {
        base.Created();
        for (var i = 0; i < animations.Length; i++)
            animations[i].type = i;
    }

    /// <summary>
    /// Returns the first animation for this dish whose condition holds, or null if there's none. Only compares <see
    /// cref="DishAnimation.product_string_id"/>, so an animation without one is never found.
    /// </summary>
    public AnimationDTO? FindAnimation(string product_id) =>
        Array.Find(animations, entry => entry.product_string_id == product_id && Holds(entry.spot_level_dependency));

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
