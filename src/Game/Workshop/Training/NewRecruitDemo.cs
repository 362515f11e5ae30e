/*
 * Defines a menu scene and one scene for each training page, all from a single table. Define
 * registers the scenes, and must have run before GotoDemo can open one. GotoDemo turns an id into
 * a scene name through GetPath and leaves the change of scene to GameManager. Each page scene is
 * furnished alike, then its Fill puts the example's controls on the panel and may attach
 * components to the star picture.
 */
namespace Kettlorum.Game.Workshop;

/// <summary>
/// Shows new developers how to use what every screen needs: currencies, tweens, sounds, popups, saves and more. The
/// button "As a newcomer" in the workshop starts the whole game and then opens these pages. The code of each page is in
/// this folder, as an example.
/// </summary>
public static class NewRecruitDemo
{
    /// <param name="Id">The id of the page, which is also the text of its button in the menu.</param>
    /// <param name="Path">The name of the page's scene.</param>
    /// <param name="Fill">
    /// Adds the content to the page's panel. The second argument is the object at which effects appear.
    /// </param>
    sealed record Page(string Id, string Path, Action<Box, SceneObject> Fill);

    /// <summary>
    /// The menu's own scene name, and the beginning of each page's: the page "sound" is
    /// "Demo/NewRecruitDemo-Sound".
    /// </summary>
    internal const string Menu = "Demo/NewRecruitDemo";

    /// <summary>
    /// The menu's buttons, the scene definitions and GetPath all read this table, so a new page
    /// needs just one entry. Ids must differ, because GetPath takes the first match, and "back" is
    /// reserved for the menu.
    /// </summary>
    static readonly Page[] pages =
    [
        new(
            "balance-man",
            $"{Menu}-BalanceMan",
            static (sheet, _) =>
                Buttons(
                    sheet,
                    ("Add 100 coins", NewRecruitDemo_BalanceMan.AddBalance),
                    ("Remove 100", NewRecruitDemo_BalanceMan.RemoveBalance),
                    ("Can I pay 1,000?", NewRecruitDemo_BalanceMan.CanAfford)
                )
        ),
        new("DTO's", $"{Menu}-DTO", NewRecruitDemo_Tool_ControlPages.Fill),
        new(
            "effects",
            $"{Menu}-Effects",
            static (sheet, star) =>
                Buttons(
                    sheet,
                    ("Effect", () => NewRecruitDemo_Effects.AddEffect(star)),
                    ("With a value", () => NewRecruitDemo_Effects.AddEffectWithParameter(star)),
                    ("Burst", () => NewRecruitDemo_Effects.Emit(star)),
                    ("Till", () => NewRecruitDemo_Effects.Chachin(star))
                )
        ),
        new("Events", $"{Menu}-Events", NewRecruitDemo_Events.Fill),
        new(
            "localization",
            $"{Menu}-Localization",
            static (sheet, star) => star.Add(new NewRecruitDemo_Localization(sheet))
        ),
        new(
            "logger",
            $"{Menu}-Logger",
            static (sheet, _) =>
                Buttons(
                    sheet,
                    ("Log", static () => NewRecruitDemo_Logger.Log(0)),
                    ("Warning", static () => NewRecruitDemo_Logger.Log(1)),
                    ("Error", static () => NewRecruitDemo_Logger.Log(2))
                )
        ),
        new(
            "particle-reward",
            $"{Menu}-ParticleReward",
            static (sheet, star) =>
                Buttons(
                    sheet,
                    ("A gem", () => NewRecruitDemo_ParticleReward.EmitRewards(star)),
                    ("For show", () => NewRecruitDemo_ParticleReward.EmitFakeRewards(star)),
                    ("To a place", () => NewRecruitDemo_ParticleReward.EmitFakeRewardsEnd(star))
                )
        ),
        new(
            "popups",
            $"{Menu}-Popups",
            static (sheet, _) =>
                Buttons(
                    sheet,
                    ("By its id", NewRecruitDemo_Popups.OpenPopupById),
                    ("And be told", NewRecruitDemo_Popups.OpenPopupByIdWithCallback),
                    ("By its template", NewRecruitDemo_Popups.OpenPopupByPrefab)
                )
        ),
        new("save-load", $"{Menu}-SaveLoad", static (sheet, star) => star.Add(new NewRecruitDemo_SaveLoad(sheet))),
        new(
            "singleton",
            $"{Menu}-Singleton",
            static (sheet, star) =>
            {
                // The soft singleton must be in the scene before the page component starts,
                // because that logs its value at once. The hard one is made by the page component
                // itself if it doesn't exist yet.
                star.AddChild("soft").Add<NewRecruitDemo_SingletonSoft>();
                // Kept in a variable because ChangeValues belongs to the instance, whereas the
                // second button calls a static method.
                var page = star.Add<NewRecruitDemo_Singleton>();
                Buttons(
                    sheet,
                    ("Other values", page.ChangeValues),
                    ("On the fly", NewRecruitDemo_Singleton.ActivateOnFlySingleton)
                );
            }
        ),
        new(
            "sound",
            $"{Menu}-Sound",
            static (sheet, star) =>
            {
                // Both loop buttons share this one component, so the stop reaches the same object
                // that started the loop. The other buttons call static methods.
                var page = star.Add<NewRecruitDemo_Sound>();
                Buttons(
                    sheet,
                    ("Effect", NewRecruitDemo_Sound.PlayFx),
                    ("Loop", () => page.PlayAndStopFx(true)),
                    ("Stop loop", () => page.PlayAndStopFx(false)),
                    ("Xmas", () => NewRecruitDemo_Sound.PlayAndStopMusic(0)),
                    ("Comic", () => NewRecruitDemo_Sound.PlayAndStopMusic(1)),
                    ("Silence", () => NewRecruitDemo_Sound.PlayAndStopMusic(2))
                );
            }
        ),
        new("tweens", $"{Menu}-Tweens", static (sheet, star) => star.Add(new NewRecruitDemo_Tweens(sheet))),
    ];

    /// <summary>Returns the scene of a page, or an empty string if there is no such page.</summary>
    public static string GetPath(string id) =>
        id == "back" ? Menu : Array.Find(pages, page => page.Id == id)?.Path ?? "";

    /// <summary>
    /// Opens a page, or the menu for "back". An unknown id gives an empty path and changes nothing.
    /// </summary>
    public static void GotoDemo(string id)
    {
        if (GetPath(id) is { Length: > 0 } path)
            GameManager.instance.GotoScene(path);
    }

    /// <summary>
    /// Registers the menu and then the pages. The contents are given as functions of the scene's
    /// root, so each scene gets fresh objects from them.
    /// </summary>
    internal static void Define()
    {
        Scenes.Define(
            Menu,
            static root =>
            {
                Furnish(root, "Training")
                    .Grid(
                        3,
                        200,
                        54,
                        static menu =>
                        {
                            foreach (var page in pages)
                                menu.Button($"{page.Id}", () => GotoDemo(page.Id), height: 54, width: 200)
                                    .Named(page.Id);
                        }
                    );
                // The way out of the training: it leads to the stage map, while the pages' own
                // button leads back to this menu.
                root.Box()
                    .Button($"To the game", static () => GameManager.instance.GotoScene("StageMap"), height: 54)
                    .Named("game")
                    .Anchor(right: 24, bottom: 24);
            }
        );
        // Each turn of the loop has its own variable, so every scene's function keeps the page it
        // was defined for.
        foreach (var page in pages)
            Scenes.Define(
                page.Path,
                root =>
                {
                    var sheet = Furnish(root, page.Id);
                    // The star is where effects appear and also what some pages attach their
                    // components to, which ties those components to the page's scene.
                    page.Fill(sheet, root.Picture("star", 90, 0, 190));
                    root.Box()
                        .Button($"back", static () => GotoDemo("back"), height: 54)
                        .Named("back")
                        .Anchor(right: 24, bottom: 24);
                }
            );
    }

    /// <summary>
    /// Gives the menu and the pages the same background, balances and title, and returns the empty
    /// panel for the caller to fill.
    /// </summary>
    static Panel Furnish(SceneObject root, string title)
    {
        root.Add<WorkshopBackground>();
        // Coins and gems are shown on each page, so that a change made by an example can be seen
        // straight away.
        root.Add(
            new HudBalanceOverrider
            {
                canvas_visibility = HudBalanceOverrider.OverrideMode.Show,
                currencies_to_show = [CurrencyId.Coins, CurrencyId.Gems],
            }
        );
        root.Box().Display($"{title}", 28).Anchor(left: 24, top: 36);
        return Panel.Build(root, 720, 0, new(0, -70));
    }

    /// <summary>
    /// Lays the buttons out in the order given, three to a row: the six of the sound page make two
    /// rows, and the fourth of the effects page starts a second one. It is internal so that pages
    /// which fill their panel themselves can use it too.
    /// </summary>
    internal static void Buttons(Box sheet, params (string Text, Action Click)[] buttons) =>
        sheet.Grid(
            3,
            200,
            54,
            grid =>
            {
                foreach (var (text, click) in buttons)
                    grid.Button($"{text}", click, height: 54, width: 200);
            }
        );
}
