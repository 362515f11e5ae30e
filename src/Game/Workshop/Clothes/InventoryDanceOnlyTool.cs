using System.Globalization;

namespace Kettlorum.Game.Workshop;

/// <summary>Makes all visible characters dance, walk or play idle animations.</summary>
public sealed class InventoryDanceOnlyTool : Component
{
    public DanceControllerOnlyTool? dancePanelController;
    public AnimationDanceOnlyTool? animationPanelController;

    protected override void Started()
    {
        dancePanelController?.Initialize(OnDanceSelected);
        animationPanelController?.Initialize();
    }

    public void OnDanceSelected(int pose)
    {
        if (InventoryOutfitsOnlyTool.Current is not { } outfits)
            return;
        outfits.DancePos(pose);
        dancePanelController?.Highlight(pose);
        MyLogger.Log($"Dance seleccionado: {pose}");
    }
}

/// <summary>The list of all dances.</summary>
public sealed class DanceControllerOnlyTool : Component
{
    /// <summary>A pose that several dances share. The list has a single entry for all of them.</summary>
    const int SpecialPose = 24;

    /// <summary>The template of a list entry. It must have a <see cref="DanceItemOnlyTool"/>.</summary>
    public Template? danceItemPrefab;
    public SceneObject? contentTransform;

    /// <summary>The pictures of the dances, by the name of the dance.</summary>
    public PrefabDict? danceIconDict;

    Action<int>? onDanceSelected;

    public void Initialize(Action<int> callback)
    {
        onDanceSelected = callback;
        CreateDanceItems();
    }

    void CreateDanceItems()
    {
        if (DanceManager.instance.GetItem(DanceManager.DanceId.Dance)?.collection is not { } dances)
        {
            MyLogger.LogError("No se pudo obtener la colección de dances!");
            return;
        }
        var hasSpecial = false;
        foreach (var dance in dances)
        {
            if (dance.victory_pose == SpecialPose)
            {
                if (!hasSpecial)
                    Add("special")?.SetSpecialData("Special Dance", SpecialPose, onDanceSelected);
                hasSpecial = true;
            }
            else if (danceIconDict?.GetPrefab(dance.name) is { } icon)
                Add(dance.name)?.SetData(icon, new(dance.name), dance.victory_pose, onDanceSelected);
            else
                MyLogger.LogWarning($"No se encontró sprite para dance: {dance.name}");
        }
    }

    /// <summary>Highlights the dance that the characters are performing.</summary>
    internal void Highlight(int pose)
    {
        foreach (var dance in contentTransform?.All<DanceItemOnlyTool>() ?? [])
            dance.Paper.Show(Pieces.Kit + (dance.victory_pose == pose ? "row-active" : "row"));
    }

    DanceItemOnlyTool? Add(string name) =>
        danceItemPrefab is null
            ? null
            : contentTransform?.AddChild(name, danceItemPrefab).GetRequired<DanceItemOnlyTool>();
}

/// <summary>A dance in the list.</summary>
public sealed class DanceItemOnlyTool : Component
{
    public required SceneObject iconDanceImage;
    public required Label danceNameText;
    public required NineSprite Paper;

    public int victory_pose;
    Action<int>? onClick;

    public void SetData(Template icon, Words name, int pose, Action<int>? callback)
    {
        iconDanceImage.AddChild("icon", icon);
        danceNameText.Text = name.ToString();
        victory_pose = pose;
        onClick = callback;
    }

    /// <summary>Sets up an entry that has only a text, without a picture.</summary>
    public void SetSpecialData(string label, int pose, Action<int>? callback)
    {
        iconDanceImage.Active = false;
        danceNameText.Object.X = 0;
        danceNameText.Align = new(.5f);
        danceNameText.Text = label;
        victory_pose = pose;
        onClick = callback;
    }

    public void OnClickItem() => onClick?.Invoke(victory_pose);
}

/// <summary>The buttons for two idle animations and for walking, and the field for the walking speed.</summary>
public sealed class AnimationDanceOnlyTool : Component
{
    const float Slowest = .1f;
    const float Fastest = 10;

    public Button? btnIdle0;
    public Button? btnIdle1;
    public Button? btnWalk;
    public TextField? inputWalkSpeed;

    public void Initialize() => SetupAnimations();

    public void SetupAnimations()
    {
        btnIdle0?.Clicked += First;
        btnIdle1?.Clicked += Second;
        btnWalk?.Clicked += OnClickWalk;
        inputWalkSpeed?.Text = "1";
        inputWalkSpeed?.Changed += OnWalkSpeedChanged;
    }

    protected override void Destroyed()
    {
        btnIdle0?.Clicked -= First;
        btnIdle1?.Clicked -= Second;
        btnWalk?.Clicked -= OnClickWalk;
        inputWalkSpeed?.Changed -= OnWalkSpeedChanged;
    }

    void First() => OnClickIdle(1);

    void Second() => OnClickIdle(2);

    public void OnClickIdle(int value)
    {
        InventoryOutfitsOnlyTool.instance.SetIdleAnimation(value);
        MyLogger.Log($"Idle: {value}");
    }

    public void OnClickWalk()
    {
        InventoryOutfitsOnlyTool.instance.TriggerWalk();
        MyLogger.Log("Walk triggered");
    }

    /// <summary>True while the tool itself corrects the text. Such a change doesn't count as input.</summary>
    bool isWriting;

    void OnWalkSpeedChanged(string text)
    {
        if (isWriting)
            return;
        var isNumber =
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var speed)
            && float.IsFinite(speed);
        speed = isNumber ? Math.Clamp(speed, Slowest, Fastest) : 1;
        isWriting = true;
        inputWalkSpeed?.Text = isNumber ? speed.ToString("0.0", CultureInfo.InvariantCulture) : "1";
        isWriting = false;
        InventoryOutfitsOnlyTool.Current?.SetWalkSpeed(speed);
    }
}
