namespace Kettlorum.Game;

/// <summary>One player of a level, be it the human, a bot or a recording: all that belongs to the seat goes through here.</summary>
public partial class OmniPlayer
{
    static readonly PerGame<OmniPlayer> human = new(static () => new() { name = "Player" });

    /// <summary>The human in a day of his own.</summary>
    public static OmniPlayer Human => human.Value;

    /// <summary>All that ever play. They are prepared in one scene and play in the next.</summary>
    public static IReadOnlyList<OmniPlayer> All => [Human];

    /// <summary>Players are told apart by it.</summary>
    public string name = "";

    /// <summary>What guests may order, and what the kitchen may make.</summary>
    public List<string> menu_for_sale = [], menu_for_kitchen = [];

    public virtual List<SpotDTO> GetSpots(StageId stage_id) => SpotManager.instance.GetItems(stage_id);
    public virtual ProductDTO? GetProduct(string id) => ProductManager.instance.GetItem(id);
    public virtual List<ProductDTO> GetProducts(StageId stage_id) => ProductManager.instance.GetItems(stage_id);
    public virtual int GetSkillLevel(StageId stageId, SkillDTO skill) => skill.GetLevelBoostedPlusFashion(stageId);

    /// <summary>What the cook's clothes add to skills.</summary>
    public virtual Dictionary<SkillId, int> GetOutfitSkillValues() => [];

    public virtual SpotDTO? GetSpot(string id) => SpotManager.instance.GetItem(id);

    public virtual Player GetPlayer() => PlayerManager.instance.player1 ?? throw new InvalidOperationException("The human has no cook.");

    /// <summary>The player tapped something.</summary>
    public virtual void OnPokeClick(string name, Parameters? papapa) { }
}
