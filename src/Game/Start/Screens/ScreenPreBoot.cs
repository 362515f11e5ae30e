namespace Kettlorum.Game.Start;

/// <summary>The first screen, which is shown before anything else has been loaded.</summary>
public sealed class ScreenPreBoot : OnePerScene<ScreenPreBoot>
{
    /// <summary>The loading messages, which are shown before the game's other texts have been loaded.</summary>
    static readonly Dictionary<SystemLanguage, string> texts = new()
    {
        [SystemLanguage.French] = "CHARGEMENT. . .",
        [SystemLanguage.German] = "LÄDT . . .",
        [SystemLanguage.Indonesian] = "MEMUAT . . .",
        [SystemLanguage.Italian] = "CARICAMENTO . . .",
        [SystemLanguage.Japanese] = "ロード中・・・",
        [SystemLanguage.Korean] = "로딩 중. . .",
        [SystemLanguage.Portuguese] = "CARREGANDO . . .",
        [SystemLanguage.Russian] = "ЗАГРУЗКА . . .",
        [SystemLanguage.Spanish] = "CARGANDO . . .",
        [SystemLanguage.Thai] = "กำลังโหลด . . .",
        [SystemLanguage.Chinese] = "載入中..",
        [SystemLanguage.ChineseSimplified] = "載入中..",
        [SystemLanguage.ChineseTraditional] = "載入中..",
    };

    public static string GetTextLoading(SystemLanguage language) => texts.GetValueOrDefault(language, "LOADING . . .");

    protected override void Created() =>
        BootPicture.BuildWithBar(Object, $"{GetTextLoading(LocalizationManager.instance.GetSystemLanguage())}");

    protected override void Started() => After(0, LoadBoot);

    /// <summary>Loads the next screen without a transition, because it shows the same picture.</summary>
    public void LoadBoot() => Scenes.Load("Boot");
}
