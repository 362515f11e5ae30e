namespace Kettlorum.Game.Workshop;

/// <summary>
/// Stores a string in the player's save. Like every component with saved values, it must be created before the saves
/// are loaded.
/// </summary>
sealed class NewRecruitDemo_SaveLoadManager : OnePerGame<NewRecruitDemo_SaveLoadManager>
{
    readonly Saved<string> text_test = new("_for_test_purposes", "Este es un texto de prueba");

    internal string TextTest
    {
        get => text_test.Value;
        set
        {
            text_test.Value = value;
            MyLogger.Log($"Grabando: {value}");
        }
    }
}

sealed class NewRecruitDemo_SaveLoad(Box sheet) : Component
{
    TextField txt = null!;
    Label txt_status = null!;

    protected override void Created() =>
        sheet
            .Field($"", static _ => { }, 60, 500)
            .Named("text")
            .Get(out txt)
            .Button($"Save", Save, height: 54)
            .Named("save")
            .Text($"")
            .Get(out txt_status);

    protected override void Started()
    {
        txt.Text = NewRecruitDemo_SaveLoadManager.instance.TextTest;
        txt_status.Text = "LOADED!";
    }

    internal void Save()
    {
        NewRecruitDemo_SaveLoadManager.instance.TextTest = txt.Text;
        SaveManager.instance.Save(saveCloud: false, "training");
        txt_status.Text = "SAVED! Cierra y re-abre el juego para que cargue tu nuevo texto.";
    }
}

/// <summary>
/// A singleton for the whole game. The first instance survives when the scene changes, and any later ones are
/// destroyed.
/// </summary>
sealed class NewRecruitDemo_SingletonHard : OnePerGame<NewRecruitDemo_SingletonHard>
{
    internal string MyValue { get; set; } = "nada";
}

/// <summary>A singleton for one scene. It's found when it's first accessed, and destroyed with its scene.</summary>
sealed class NewRecruitDemo_SingletonSoft : OnePerScene<NewRecruitDemo_SingletonSoft>
{
    internal string MyValue { get; set; } = "nada";
}

/// <summary>A singleton that is created when it's first accessed.</summary>
sealed class NewRecruitDemo_SingletonOnFly : OnePerGame<NewRecruitDemo_SingletonOnFly>
{
    internal static new NewRecruitDemo_SingletonOnFly instance => OneOrNew(static () => new());

    internal bool activated { get; private set; }
    float dt;

    internal void Activate()
    {
        activated = true;
        MyLogger.Log("Estoy activado. Empezando SPAM ...");
    }

    protected override void Step()
    {
        if (!activated || (dt += Time.Delta) < 1)
            return;
        dt = 0;
        MyLogger.Log("Esto es un SPAM ...");
    }
}

sealed class NewRecruitDemo_Singleton : Component
{
    protected override void Created()
    {
        if (!NewRecruitDemo_SingletonHard.Exists)
            SceneObject.Build("hard", static root => root.Add<NewRecruitDemo_SingletonHard>());
    }

    protected override void Started() => LogValues("Valor inicializado para");

    internal void ChangeValues()
    {
        NewRecruitDemo_SingletonSoft.instance.MyValue = $"{Chance.Shared.Next(100)}";
        NewRecruitDemo_SingletonHard.instance.MyValue = $"{Chance.Shared.Next(100)}";
        LogValues("Valor nuevo para");
    }

    static void LogValues(string prefix)
    {
        MyLogger.Log($"{prefix} SoftSingleton: {NewRecruitDemo_SingletonSoft.instance.MyValue}");
        MyLogger.Log($"{prefix} HardSingleton: {NewRecruitDemo_SingletonHard.instance.MyValue}");
    }

    internal static void ActivateOnFlySingleton() => NewRecruitDemo_SingletonOnFly.instance.Activate();
}
