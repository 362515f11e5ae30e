namespace Kettlorum.Game.Start;

/// <summary>The first picture, which is there before anything else.</summary>
public sealed class ScreenPreBoot : OnePerScene<ScreenPreBoot>
{
    /// <summary>What is said before the table of texts is there.</summary>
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

    /// <summary>Goes on without the curtain: the next picture is the same.</summary>
    public void LoadBoot() => Scenes.Load("Boot");
}
