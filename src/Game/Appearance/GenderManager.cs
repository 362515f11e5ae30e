namespace Kettlorum.Game.Appearance;

/// <summary>The cook that the player has chosen. Until they have chosen one, the player counts as new.</summary>
public sealed class GenderManager : OnePerGame<GenderManager>
{
    /// <param name="fab_data">Builds the cook.</param>
    /// <param name="shop_avatar">The cook's picture in the shop.</param>
    public sealed record GenderDTO(GenderId id, Template fab_data, Picture shop_avatar);

    readonly Dictionary<GenderId, GenderDTO> dict_gender = [];

    /// <summary>The name of the cook's gender, or empty until the player has chosen a cook.</summary>
    readonly Saved<string> chosen = new("gender", "");

    GenderId gender_id;

    public GenderDTO[] genders = [];

    public event Action? onChangeGender;

    /// <summary>
    /// The current cook. Setting this doesn't save it, so the next load brings back the saved choice. See
    /// <see cref="SaveChoice"/>.
    /// </summary>
    public GenderId GenderId
    {
        get => gender_id;
        set
        {
            gender_id = value;
            onChangeGender.Raise();
        }
    }

    /// <summary>True if the cook wears boys' clothes. All other cooks wear girls' clothes.</summary>
    public bool IsBoy => gender_id == GenderId.Male;

    /// <summary>True once the player has chosen a cook.</summary>
    public bool HasGender => chosen.Value.Length > 0;

    public void SaveChoice(GenderId gender)
    {
        GenderId = gender;
        chosen.Value = $"{gender}";
    }

    protected override void InstanceCreated()
    {
        foreach (var gender in genders)
            dict_gender.Add(gender.id, gender);
    }

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);

    public GenderDTO? GetGender(GenderId _gender_id) => dict_gender.GetValueOrDefault(_gender_id);

    public void OnLoadData() =>
        GenderId = Enum.TryParse(chosen.Value, out GenderId saved) && Enum.IsDefined(saved) ? saved : GenderId.Male;
}
