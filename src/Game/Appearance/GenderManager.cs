namespace Kettlorum.Game.Appearance;

/// <summary>Who the player's cook is. Until that is chosen, the game knows a new player by it.</summary>
public sealed class GenderManager : OnePerGame<GenderManager>
{
    /// <param name="id">Which.</param>
    /// <param name="fab_data">The cook.</param>
    /// <param name="shop_avatar">The cook's picture in the shop.</param>
    public sealed record GenderDTO(GenderId id, Template fab_data, Picture shop_avatar);

    readonly Dictionary<GenderId, GenderDTO> dict_gender = [];

    /// <summary>The name of the cook's gender, once it was chosen.</summary>
    readonly Saved<string> chosen = new("gender", "");

    GenderId gender_id;

    public GenderDTO[] genders = [];

    public event Action? onChangeGender;

    /// <summary>Who cooks. Until it is kept, the next load forgets it.</summary>
    public GenderId GenderId
    {
        get => gender_id;
        set
        {
            gender_id = value;
            onChangeGender.TellEach();
        }
    }

    /// <summary>The cook wears a boy's clothes. Everybody else wears a girl's.</summary>
    public bool IsBoy => gender_id == GenderId.Male;

    /// <summary>The player has chosen.</summary>
    public bool HasGender => chosen.Value.Length > 0;

    /// <summary>The player has chosen this one.</summary>
    public void Keep(GenderId gender)
    {
        GenderId = gender;
        chosen.Value = $"{gender}";
    }

    protected override void FirstCreated()
    {
        foreach (var gender in genders)
            dict_gender.Add(gender.id, gender);
    }

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);

    public GenderDTO? GetGender(GenderId _gender_id) => dict_gender.GetValueOrDefault(_gender_id);

    public void OnLoadData() =>
        GenderId = Enum.TryParse(chosen.Value, out GenderId saved) && Enum.IsDefined(saved) ? saved : GenderId.Male;
}
