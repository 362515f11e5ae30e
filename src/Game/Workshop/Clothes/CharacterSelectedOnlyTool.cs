namespace Kettlorum.Game.Workshop;

/// <summary>
/// A character in the list of suits. A click shows the details of the suit; a drag scrolls the list instead.
/// </summary>
public sealed class CharacterSelectedOnlyTool : Component
{
    /// <summary>The details that are shown about a suit.</summary>
    public sealed record InfoCharacter(
        string name,
        bool isBlocked,
        bool isDeprecated,
        List<OutfitManager.OutfitId> banCategorie,
        List<string> banItems,
        string type,
        string rarity
    )
    {
        public static InfoCharacter FromSuitDTO(OutfitLevelDTO item) =>
            new(
                item.name,
                item._isBlocked,
                item.is_deprecated,
                item.ban_categories,
                item.ban_items,
                item.Type,
                $"{item.rarity}"
            );
    }

    public InfoCharacter? characterInfo;

    /// <summary>The name of the girl's suit in this place of the list.</summary>
    public string nameGirl = "";

    /// <summary>The name of the boy's suit in this place of the list.</summary>
    public string nameBoy = "";

    /// <summary>How far the pointer may move before a click counts as a drag.</summary>
    public float dragThreshold = 5;

    Vector2 mouseDownPosition;
    bool isDragging;

    public void SetData(OutfitLevelDTO item) => characterInfo = InfoCharacter.FromSuitDTO(item);

    public void SetDataName(string nameBoy, string nameGirl)
    {
        this.nameBoy = nameBoy;
        this.nameGirl = nameGirl;
    }

    public string GetCurrentName(bool isMale) => isMale ? nameBoy : nameGirl;

    protected override void Created()
    {
        var area = Object.GetRequired<Collider>();
        area.Pressed += () =>
        {
            mouseDownPosition = Pointer.Position;
            isDragging = false;
        };
        area.Released += () =>
        {
            if (!isDragging && DragDistance < dragThreshold && IsOverClear())
                OnCharacterSelected();
        };
    }

    float DragDistance => Vector2.Distance(Pointer.Position, mouseDownPosition);

    protected override void Step() => isDragging |= Pointer.IsDown && DragDistance > dragThreshold;

    static bool IsOverClear()
    {
        var blocking = OutfitCharacterControllerOnlyTool
            .Current?.GetInfoCanvasRaycaster()
            .Find(static panel => panel.ActiveInTree && Pointer.Hovered?.Object.IsBelow(panel) == true);
        if (blocking is not null)
            MyLogger.Log($"🚫 Bloqueado por: {blocking.Name}");
        return blocking is null;
    }

    void OnCharacterSelected()
    {
        if (characterInfo is null)
            MyLogger.LogWarning("CharacterInfo es null!");
        else
            OutfitCharacterControllerOnlyTool.Current?.OnCharacterSelected(characterInfo, Object.WorldPosition);
    }
}

/// <summary>Shows the details of the selected suit. There is only one panel for all of them.</summary>
public sealed class OutfitCharacterControllerOnlyTool : OnePerScene<OutfitCharacterControllerOnlyTool>
{
    public CharacterSelectedOnlyTool.InfoCharacter? selectedCharacter;

    /// <summary>The template of the panel. It must have an <see cref="InfoOutfitCharacterOnlyTool"/>.</summary>
    public Template? uiInfoPrefab;

    /// <summary>The parent of the tool's buttons.</summary>
    public SceneObject? canvasRaycaster;

    /// <summary>The panel, or null until details are first shown.</summary>
    public InfoOutfitCharacterOnlyTool? uiInfoInstance;

    readonly List<SceneObject> infoCanvasRaycaster = [];

    /// <summary>The objects that cover the suits. A click on one of them doesn't select a suit.</summary>
    public List<SceneObject> GetInfoCanvasRaycaster() => infoCanvasRaycaster;

    protected override void Created()
    {
        if (instance != this)
            Object.Destroy();
    }

    protected override void Started()
    {
        if (canvasRaycaster is not null)
            infoCanvasRaycaster.Add(canvasRaycaster);
    }

    public void OnCharacterSelected(CharacterSelectedOnlyTool.InfoCharacter record, Vector2 position)
    {
        selectedCharacter = record;
        ShowCharacterInfoUI(position.X, position.Y);
    }

    public void ShowCharacterInfoUI(float x, float y)
    {
        if (selectedCharacter is null || uiInfoPrefab is null)
            return;
        if (uiInfoInstance is null)
        {
            uiInfoInstance = SceneObject.Build<InfoOutfitCharacterOnlyTool>("info", uiInfoPrefab);
            infoCanvasRaycaster.Add(uiInfoInstance.Object);
        }
        uiInfoInstance.SetData(selectedCharacter);
        PositionUI(x, y);
        uiInfoInstance.Object.Active = true;
    }

    public void PositionUI(float x, float y) => uiInfoInstance?.Object.Position = new(x, y);
}

/// <summary>The panel with the details of a suit.</summary>
public sealed class InfoOutfitCharacterOnlyTool : Component
{
    /// <summary>The line that shows the suit's id. Each label below shows another detail.</summary>
    public required Label id;
    public required Label type;
    public required Label rarity;
    public required Label blocked;
    public required Label deprecated;
    public required Label BanCategories;
    public required Label BanItems;

    public void SetData(CharacterSelectedOnlyTool.InfoCharacter record)
    {
        id.Text = $"Id: {record.name}";
        type.Text = $"Type: {record.type}";
        rarity.Text = $"Rarity: {record.rarity}";
        blocked.Text = $"Blocked: {record.isBlocked}";
        deprecated.Text = $"Deprecated: {record.isDeprecated}";
        BanCategories.Text = $"Ban Categories: {FormatList(record.banCategorie)}";
        BanItems.Text = $"BanItems: {FormatList(record.banItems)}";
    }

    public void HideUiInfo()
    {
        MyLogger.Log("Presione el boton");
        Object.Active = false;
    }

    public static string FormatList<T>(IReadOnlyCollection<T>? list) =>
        list is { Count: > 0 } ? string.Join(", ", list) : "None";
}
