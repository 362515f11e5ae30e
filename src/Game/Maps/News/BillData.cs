namespace Kettlorum.Game.Maps;

public sealed partial class BillboardManager
{
    /// <summary>An article of the newspaper.</summary>
    /// <param name="id">
    /// A unique id. Saves use it with the prefix "bl" as the key for the year in which the article was last read.
    /// </param>
    /// <param name="title_id">The id of the headline's text.</param>
    /// <param name="description">The paragraphs of the article.</param>
    /// <param name="id_button_event">
    /// The id of the article's prize. Saves use it with the prefix "bl" as the key for whether the prize was taken.
    /// </param>
    /// <param name="banner">The name of the picture, in interface/news.</param>
    /// <param name="dress">
    /// The name of a season. If given, the picture shows the season's mascot instead of <paramref name="banner"/>.
    /// </param>
    /// <param name="from">
    /// The date on which the article appears each year, such as "04-01". Empty if it's always in the newspaper.
    /// </param>
    /// <param name="to">The first day on which the article is no longer shown, such as "05-01".</param>
    /// <param name="auto_show_days">
    /// While the article is unread, it can open the newspaper by itself for this many days after
    /// <paramref name="from"/>. -1 for never.
    /// </param>
    /// <param name="included_in_version">
    /// If given, only players who started to play before this version see the article.
    /// </param>
    /// <param name="button_mod">What the article's button does, or null if it has no button.</param>
    /// <param name="bill_mod">
    /// An additional condition for showing the article between its dates, or null for none.
    /// </param>
    public sealed record BillData(
        string id,
        string title_id,
        BillData.DescriptionDTO[] description,
        string id_button_event,
        string banner,
        string dress = "",
        string from = "",
        string to = "",
        int auto_show_days = -1,
        bool is_included = true,
        bool is_static_bill = false,
        bool hasLineBreak = false,
        string included_in_version = "",
        BillActionMod? button_mod = null,
        BillMod? bill_mod = null
    )
    {
        const string NoAwards = "NoAwards";
        const string AwardsClaimed = "AwardsClaimed";

        /// <param name="desc_log">The id of the text.</param>
        public readonly record struct DescriptionDTO(string desc_log);

        /// <summary>The prize for reading an article, as it's saved.</summary>
        public sealed record FormatJsonAwards(List<CurrencySTO> awards);

        /// <summary>The year in which the article was last read, or 0 for never.</summary>
        readonly Saved<int> view = new($"bl{id}", 0);

        readonly Saved<string> award = new($"bl{id_button_event}", NoAwards);

        readonly YearlySeason? season = is_static_bill ? null : new(from, to);

        /// <summary>The day of the month on which the article appears, or 0 if it's always in the newspaper.</summary>
        public int day => season?.First.Day ?? 0;

        /// <summary>The month in which the article appears, or 0 if it's always in the newspaper.</summary>
        public int month => season?.First.Month ?? 0;

        /// <summary>
        /// When the article last appeared. Null while it isn't in the newspaper, and for articles that are always in
        /// it.
        /// </summary>
        DateTime? Since => season?.At(Clock.UtcNow)?.Start;

        /// <summary>
        /// The date by which articles are sorted. Those that are always in the newspaper count as the oldest.
        /// </summary>
        internal DateTime Age => Since ?? DateTime.MinValue;

        /// <summary>True if the article has been read since it last appeared.</summary>
        public bool isView => view.Value >= (Since?.Year ?? 1);

        public bool Get_View() => isView;

        public void Set_View(bool read)
        {
            view.Value = read ? Since?.Year ?? 1 : 0;
            SaveManager.instance.Save(saveCloud: false, "article");
        }

        /// <summary>True if the article is new and unread, so that it may open the newspaper by itself.</summary>
        internal bool IsNews =>
            Since is { } start && (Clock.UtcNow - start).Days <= auto_show_days && !isView && CanShowBill();

        public bool CanShowBill()
        {
            if (!is_included || season is not null && Since is null)
                return false;
            if (id == "HERITANCE25" && !TimerEventManager.instance.IsActive(TimerEvent.HERITANCE25))
                return false;
            if (bill_mod is not null)
                return bill_mod.IsActive();
            return included_in_version.Length == 0
                || SaveManager.instance.PlayingSinceVersion < SaveManager.NumerizeVersion(included_in_version);
        }

        /// <summary>
        /// The date on which the article appeared, such as "1 Sep". Empty if it's always in the newspaper.
        /// </summary>
        public Words date => season is null ? $"" : DateOf(month, day);

        internal static Words DateOf(int month, int day) => new($"month_{month}", ("[0]", $"{day}"));

        public string GetDescription()
        {
            var text = string.Join("\n\n", description.Select(static paragraph => new Words(paragraph.desc_log)));
            return hasLineBreak ? text.Replace("[n]", "\n") : text;
        }

        /// <summary>True unless the article's prize has already been taken.</summary>
        public bool Can_Use_Button => award.Value != AwardsClaimed;

        public void AttachPrize(List<CurrencySTO> currencies) =>
            award.Value = JsonHelper.Write(new FormatJsonAwards(currencies));

        /// <summary>Gives the player the prize, and marks it as taken in the same frame.</summary>
        public void ClaimPrize()
        {
            if (award.Value is NoAwards or AwardsClaimed)
                return;
            var prize = JsonHelper.Parse<FormatJsonAwards>(award.Value).awards;
            award.Value = AwardsClaimed;
            PopupClaimPrize.CreateSequence(new() { Pieces_currency = prize });
        }
    }
}
