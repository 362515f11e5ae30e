namespace Kettlorum.Game.Workshop;

/// <summary>
/// Shows every suit of the game on a character: on boys or girls, from the front or from behind. All characters play
/// the same animation.
/// </summary>
public sealed partial class InventoryOutfitsOnlyTool : OnePerScene<InventoryOutfitsOnlyTool>
{
    public enum GenreId
    {
        Male,
        Female,
    }

    public enum ViewSide
    {
        Front,
        Back,
    }

    /// <summary>A place in the list that a boy and a girl share. Only one of them is visible.</summary>
    public sealed class OutfitPair(CharacterSelectedOnlyTool selected)
    {
        public CharacterSelectedOnlyTool selected { get; } = selected;
        public SceneObject container { get; } = selected.Object;

        /// <summary>
        /// The boy seen from the front. Like the three fields below, null if the suit has no such side, or hasn't been
        /// built yet.
        /// </summary>
        public Animator? boyAnimator;
        public Animator? boyAnimatorBack;
        public Animator? girlAnimator;
        public Animator? girlAnimatorBack;
        public bool boyInstantiated;
        public bool girlInstantiated;

        internal (Animator? Front, Animator? Back) Of(GenreId genre) =>
            genre == GenreId.Male ? (boyAnimator, boyAnimatorBack) : (girlAnimator, girlAnimatorBack);

        internal bool Has(GenreId genre) => genre == GenreId.Male ? boyInstantiated : girlInstantiated;
    }

    /// <summary>
    /// The template of a place in the list. It must have a <see cref="CharacterSelectedOnlyTool"/> and a
    /// <see cref="BoxCollider"/>.
    /// </summary>
    public Template? outfitContainerPrefab;

    /// <summary>The parent of all places in the list.</summary>
    public SceneObject? content;

    /// <summary>A button that shows the characters from the other side, or null if there is none.</summary>
    public Button? btnToggleView;

    /// <summary>The toggle that selects boys (on) or girls (off). Null if there is none.</summary>
    public ToggleUI? genderSwitchToggle;

    public List<AddressableSuitsManager.ReferenceDTO> suitsManager = AddressableSuitsManager.instance.suits_references;

    /// <summary>The animators of the characters that are visible now.</summary>
    public List<Animator> anim = [];

    public GenreId currentGenre;
    public ViewSide currentViewSide;
    public List<OutfitPair> outfitPairs = [];
    public List<AddressableSuitsManager.ReferenceDTO> boySuits = [];
    public List<AddressableSuitsManager.ReferenceDTO> girlSuits = [];

    protected override void Created()
    {
        if (instance != this)
            Object.Destroy();
    }

    protected override void Started()
    {
        if (content is null || outfitContainerPrefab is null)
            throw new InvalidOperationException(
                $"{this} can't show any suits, because 'content' or 'outfitContainerPrefab' is not set."
            );
        boySuits = SuitsOf("boy");
        girlSuits = SuitsOf("girl");
        MyLogger.Log($"Boy suits encontrados: {boySuits.Count}");
        MyLogger.Log($"Girl suits encontrados: {girlSuits.Count}");
        for (var i = 0; i < Math.Max(boySuits.Count, girlSuits.Count); i++)
        {
            var container = content.AddChild($"place {i}", outfitContainerPrefab);
            var area = container.GetRequired<BoxCollider>();
            area.Size = new(90, 200);
            area.Offset = new(0, 101.5f);
            area.IsTrigger = true;
            container.Active = false;
            outfitPairs.Add(new(container.GetRequired<CharacterSelectedOnlyTool>()));
        }
        InstantiateAll(GenreId.Male);
        btnToggleView?.Clicked += OnClickToggleView;
        OnClickMaleButton();
    }

    List<AddressableSuitsManager.ReferenceDTO> SuitsOf(string character) =>
        suitsManager.FindAll(suit => suit.key.Contains(character, StringComparison.OrdinalIgnoreCase));

    void InstantiateAll(GenreId genre)
    {
        var suits = genre == GenreId.Male ? boySuits : girlSuits;
        for (var i = 0; i < suits.Count; i++)
            Instantiate(genre, suits, i);
        MyLogger.Log(genre == GenreId.Male ? $"Instanciados {suits.Count} boys" : $"Instanciadas {suits.Count} girls");
    }

    void Instantiate(GenreId genre, List<AddressableSuitsManager.ReferenceDTO> suits, int i)
    {
        var pair = outfitPairs[i];
        if (pair.Has(genre))
            return;
        AddressableSuitsManager.instance.GetSuit(
            suits[i].key,
            suit =>
            {
                var front = Copy(suit?.fab_front, isSeen: true);
                var back = Copy(suit?.fab_back, isSeen: false);
                if (genre == GenreId.Male)
                {
                    pair.boyAnimator = front;
                    pair.boyAnimatorBack = back;
                    pair.boyInstantiated = true;
                }
                else
                {
                    pair.girlAnimator = front;
                    pair.girlAnimatorBack = back;
                    pair.girlInstantiated = true;
                }
            }
        );
        pair.selected.SetDataName(
            pair.boyInstantiated ? NameAt(boySuits) : "",
            pair.girlInstantiated ? NameAt(girlSuits) : ""
        );

        string NameAt(List<AddressableSuitsManager.ReferenceDTO> suits) => i < suits.Count ? suits[i].key : "";

        Animator? Copy(Template? body, bool isSeen)
        {
            if (body is null)
                return null;
            var figure = FigureLook.Build(pair.container, $"{genre}", body);
            figure.Object.Active = isSeen;
            figure.Object.Scale = new(1.25f);
            // Without this, the girls would wear the clothes of the player's cook.
            if (genre == GenreId.Female)
                figure.Object.Get<PlaceholderSwap>()?.IsOn = false;
            return figure;
        }
    }

    void UpdateVisibleOutfits()
    {
        anim.Clear();
        foreach (var pair in outfitPairs)
        {
            pair.container.Active = pair.Has(currentGenre);
            if (!pair.container.Active)
                continue;
            var ((front, back), (otherFront, otherBack)) = (
                pair.Of(currentGenre),
                pair.Of(currentGenre == GenreId.Male ? GenreId.Female : GenreId.Male)
            );
            front?.Object.Active = currentViewSide == ViewSide.Front;
            back?.Object.Active = currentViewSide == ViewSide.Back;
            otherFront?.Object.Active = false;
            otherBack?.Object.Active = false;
            if ((currentViewSide == ViewSide.Front ? front : back) is { } visible)
                anim.Add(visible);
            var closet = OutfitManager.instance.GetItem(
                currentGenre == GenreId.Male ? OutfitManager.OutfitId.Suits_Boy : OutfitManager.OutfitId.Suits_Girl
            );
            if (closet?.GetSelection(pair.selected.GetCurrentName(currentGenre == GenreId.Male)) is { } suit)
                pair.selected.SetData(suit);
        }
        MyLogger.Log($"Animators activos: {anim.Count}");
    }
}
