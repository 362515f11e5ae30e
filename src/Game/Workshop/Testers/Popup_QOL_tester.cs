/*
 * Cycles through a fixed set of draggable tester windows and collects log messages for export. F2
 * destroys the window on screen and builds the next from its GUI_Windows object. These objects
 * live as long as the component, so a window comes back with its position and most of its inputs
 * as they were left. Build makes the panel and the dragging, and each subclass adds its controls
 * in WindowsFuntion.
 */
namespace Kettlorum.Game.Workshop;

/// <summary>
/// Windows for testers, shown over the game. Each press of F2 shows the next one, and after the last one none. They
/// only exist if the game was started from the workshop, and only work once its saves are loaded.
/// </summary>
public sealed class Popup_QOL_tester : OnePerGame<Popup_QOL_tester>
{
    /// <summary>
    /// The tag for adverts between screens, used by the button in the adverts window and by the
    /// space bar.
    /// </summary>
    const string RewardTag = "RewardAdsDoubleChest";

    /// <summary>A window that can be dragged.</summary>
    /// <param name="width">The width of the window, in units.</param>
    public abstract class GUI_Windows(string title, float width)
    {
        /// <summary>The position to which the window was dragged.</summary>
        Vector2 place;

        protected abstract void WindowsFuntion(Box window);

        internal void Build(SceneObject root)
        {
            // Built at the remembered place, so a window that was dragged and closed reappears
            // where it was left.
            var panel = Panel.Build(root, width, 0, place).Display($"{title}", 20);
            WindowsFuntion(panel);
            // Relies on the panel being the first child of root, so nothing may be added to root
            // before it.
            var sheet = root.Children[0];
            var dragOffset = default(Vector2);
            var touchable = sheet.GetRequired<Touchable>();
            // Keeps the grabbed point under the pointer. With the sheet at (0, 0) and a press at
            // (30, 10) the offset is (-30, -10), so a pointer at (50, 10) puts the sheet at (20,
            // 0).
            touchable.DragBegan += () => dragOffset = sheet.Position - Pointer.PressedAt;
            touchable.Dragged += () => place = sheet.Position = Pointer.Position + dragOffset;
        }
    }

    /// <summary>Adds or removes any amount of a currency.</summary>
    public sealed class GUI_Windows_Currencys() : GUI_Windows("CURRENCY WINDOWS", 560)
    {
        /// <summary>
        /// Leaves out the two names given and the longer names that begin with Token or Stage. The
        /// length test keeps a name that is exactly "Token" or "Stage", five letters, while one
        /// with anything after the prefix is dropped.
        /// </summary>
        static readonly List<string> currencies =
        [
            .. Enum.GetNames<CurrencyId>()
                .Where(static name =>
                    name is not ("Spices" or "Powerups")
                    && (
                        name.Length <= 5
                        || !name.StartsWith("Token", StringComparison.Ordinal)
                            && !name.StartsWith("Stage", StringComparison.Ordinal)
                    )
                ),
        ];

        string currency = currencies[0];
        string ammount = "5";

        protected override void WindowsFuntion(Box window)
        {
            TextField field = null!;
            window
                .Row(row =>
                    row.Text($"Currency ID")
                        .DropDown(currencies, currencies.IndexOf(currency), i => currency = currencies[i], 220)
                        .Field($"", text => ammount = text, 9, 130)
                        .Named("ammount")
                        .Get(out field)
                )
                .Row(row =>
                    row.Button($"ADD", () => Change(isMore: true), Tone.Green, height: 54)
                        .Button($"REMOVE", () => Change(isMore: false), Tone.Red, height: 54)
                );
            // The field is built empty, so the remembered amount is put in once the chain has
            // produced it.
            field.Text = ammount;
        }

        void Change(bool isMore)
        {
            // Empty text, letters and numbers beyond the range of int, such as 3000000000, end
            // here without a change. A leading minus is accepted by the parser and passed on.
            if (!int.TryParse(ammount, out var amount))
                return;
            // Can't fail, because the drop-down offers names taken from this same enum.
            var id = Enum.Parse<CurrencyId>(currency);
            if (isMore)
                BalanceManager.instance.AddCurrency(id, amount, "");
            else
                BalanceManager.instance.SubstractCurrency(id, amount);
            // Saved at once, without the cloud, so the new balance survives a restart.
            SaveManager.instance.Save(saveCloud: false, "workshop");
        }
    }

    /// <summary>Copies the save or the log to the clipboard, to be pasted into a bug report.</summary>
    public sealed class GUI_Windows_Data() : GUI_Windows("DATA WINDOWS", 460)
    {
        /// <summary>
        /// The save is serialized at the moment of the click and compressed before it is copied.
        /// The log is what StoreMessage has gathered in TempData under the same id.
        /// </summary>
        protected override void WindowsFuntion(Box window) =>
            window.Row(static row =>
                row.Button(
                        $"Export Data",
                        static () =>
                            Clipboard.Current.Text = StringCompressor.CompressString(
                                SaveManager.instance.SerializeData()
                            ),
                        height: 54
                    )
                    .Button(
                        $"Export Log",
                        static () => Clipboard.Current.Text = TempData.instance.ExportStringData(TempData.mylogger_id),
                        height: 54
                    )
            );
    }

    /// <summary>
    /// Plays the two kinds of advert: one with a reward, for the prize chosen in the list, and one
    /// between screens, for a fixed tag.
    /// </summary>
    public sealed class GUI_Windows_Adds() : GUI_Windows("ADS WINDOWS", 560)
    {
        static readonly List<string> prizes =
        [
            "RewardAdsGems",
            "RewardMinigameMoreLives",
            "RewardBoostSkill",
            "RewardDemandGems",
            "RewardDemandIngredients",
            "RewardFukubukuro",
            "RewardGachaX2",
        ];

        string prize = prizes[0];

        protected override void WindowsFuntion(Box window) =>
            window
                .Row(row =>
                    row.DropDown(prizes, prizes.IndexOf(prize), i => prize = prizes[i], 330)
                        .Button($"Play Add", Play, height: 54)
                        .Named("reward")
                )
                .Row(static row =>
                    row.Text($"{RewardTag}")
                        .Button($"Play Add", static () => AdsManager.instance.ShowInterstitial(RewardTag), height: 54)
                        .Named("between")
                );

        void Play()
        {
            // Asked first, so that a missing advert leaves a line in the log instead of a button
            // that seems dead.
            if (AdsManager.instance.CanReward(prize))
                AdsManager.instance.ShowReward(prize);
            else
                MyLogger.Log($"No advert is available for {prize}.");
        }
    }

    /// <summary>
    /// Tries out purchases and logs the result that the callback receives.
    /// </summary>
    public sealed class GUI_Windows_IAPS() : GUI_Windows("IAPS WINDOWS", 600)
    {
        /// <summary>
        /// The last part of the ids; WindowsFuntion puts the common prefix before each.
        /// </summary>
        static readonly string[] products =
        [
            "fuku2.v6",
            "fuku5.v6",
            "fuku10.v6",
            "fuku15.v6",
            "fuku20.v6",
            "istarterpack.v6",
            "imegapack.v6",
            "itournamentpack.v6",
            "boostskills",
            "val2022pass.basic",
            "val2022pass.standar",
            "val2022pass.standar1nerf",
            "val2022pass.premium",
            "val2022pass.premium1nerf",
            "val2022pass.premium2nerf",
            "val2022p1",
        ];

        /// <summary>
        /// An index into the joined list: 0 to 15 are the fixed products above, and 16 is the first
        /// item of the purchase manager.
        /// </summary>
        int chosen;

        protected override void WindowsFuntion(Box window)
        {
            // Joined anew each time the window is built, so it has the items that the manager
            // holds by then. New entries in the fixed part shift the indexes of those after it.
            List<string> data_options =
            [
                .. products.Select(static product => $"com.quorvane.kettlorum.{product}"),
                .. PurchaseManager.instance.items.Select(static item => item.pid),
            ];
            window
                .DropDown(data_options, chosen, i => chosen = i, 500)
                .Button(
                    $"Play IAP's",
                    () =>
                        PurchaseManager.instance.BuyProductID(
                            data_options[chosen],
                            "test",
                            static (isBought, product) => MyLogger.Log($"{product}: {isBought}")
                        ),
                    height: 54
                );
        }
    }

    /// <summary>
    /// The order here is the order in which F2 shows them.
    /// </summary>
    public GUI_Windows[] windows =
    [
        new GUI_Windows_Currencys(),
        new GUI_Windows_Data(),
        new GUI_Windows_Adds(),
        new GUI_Windows_IAPS(),
    ];

    SceneObject? shown;
    /// <summary>
    /// The window for the next press of F2; equal to the number of windows when that press shows
    /// none.
    /// </summary>
    int next;

    protected override void InstanceCreated()
    {
        Object.Add(new SortGroup { SortOrder = InterfaceOrder.Checkout - 1 });
        Log.Written += StoreMessage;
    }

    /// <summary>
    /// Without this the event would keep calling the handler after the component is gone.
    /// </summary>
    protected override void InstanceDestroyed() => Log.Written -= StoreMessage;

    static void StoreMessage(LogLevel level, string message)
    {
        // Messages written while TempData doesn't exist are dropped rather than making the logging
        // fail.
        if (TempData.Exists)
            TempData.instance.AddData(TempData.mylogger_id, message);
    }

    protected override void Step()
    {
        // Both keys are ignored while this is true, since the windows change and export the save.
        if (SaveManager.FIRST_LOAD)
            return;
        if (Keys.WasPressed(Key.F2))
            ShowNext();
        // A shortcut that needs an open window, and no focused field, where a space is just text.
        if (Keys.WasPressed(Key.Space) && TextField.Focused is null && shown is not null)
            AdsManager.instance.ShowInterstitial(RewardTag);
    }

    void ShowNext()
    {
        shown?.Destroy();
        shown = next < windows.Length ? Object.AddChild("window", windows[next].Build) : null;
        // Counts one step more than there are windows. With four, presses use 0, 1, 2 and 3, then
        // 4, which shows nothing, and then 0 again.
        next = (next + 1) % (windows.Length + 1);
    }
}
