namespace Kettlorum.Game.Maps;

public sealed partial class BillboardManager
{
    /// <summary>An article.</summary>
    /// <param name="id">Its name; that of its mark in saves is "bl" and this.</param>
    /// <param name="title_id">The text above it.</param>
    /// <param name="description">Its paragraphs.</param>
    /// <param name="id_button_event">The same for what it gives.</param>
    /// <param name="banner">Its picture, in interface/news.</param>
    /// <param name="dress">The season in whose costume the picture is. Empty for others.</param>
    /// <param name="from">Its first day: "04-01". Empty for what always stands there.</param>
    /// <param name="to">Gone from this day on: "05-01".</param>
    /// <param name="auto_show_days">So many days from the first it opens the paper by itself, unless it was read. -1: never.</param>
    /// <param name="included_in_version">Only for those who have played since before this version. Empty: for everybody.</param>
    /// <param name="button_mod">What one can do about it.</param>
    /// <param name="bill_mod">When it is in the paper. Null: whenever its time has come.</param>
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

        /// <param name="desc_log">A text.</param>
        public readonly record struct DescriptionDTO(string desc_log);

        /// <summary>What is given for reading, as saves have it.</summary>
        public sealed record FormatJsonAwards(List<CurrencySTO> awards);

        /// <summary>The year in which it was read last; 0 for never.</summary>
        readonly Saved<int> view = new($"bl{id}", 0);

        readonly Saved<string> award = new($"bl{id_button_event}", NoAwards);

        readonly YearlySeason? season = is_static_bill ? null : new(from, to);

        /// <summary>The day of the month on which it begins; 0 for what always stands there.</summary>
        public int day => season?.First.Day ?? 0;

        /// <inheritdoc cref="day"/>
        public int month => season?.First.Month ?? 0;

        /// <summary>When it came into the paper. Null while it is not there.</summary>
        DateTime? Since => season?.At(Clock.UtcNow)?.Start;

        /// <summary>The freshest come first.</summary>
        internal DateTime Age => Since ?? DateTime.MinValue;

        /// <summary>Whether it was read this year.</summary>
        public bool isView => view.Value >= (Since?.Year ?? 1);

        public bool Get_View() => isView;

        public void Set_View(bool read)
        {
            view.Value = read ? Since?.Year ?? 1 : 0;
            SaveManager.instance.Save(saveCloud: false, "article");
        }

        /// <summary>Nobody has read it, and it is fresh.</summary>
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

        /// <summary>When it began, as the player reads it: "1 Sep". Nothing for what always stands there.</summary>
        public Words date => season is null ? $"" : DateOf(month, day);

        internal static Words DateOf(int month, int day) => new($"month_{month}", ("[0]", $"{day}"));

        public string GetDescription()
        {
            var text = string.Join("\n\n", description.Select(static paragraph => new Words(paragraph.desc_log)));
            return hasLineBreak ? text.Replace("[n]", "\n") : text;
        }

        /// <summary>What is given for it has not been taken.</summary>
        public bool Can_Use_Button => award.Value != AwardsClaimed;

        public void AttachPrize(List<CurrencySTO> currencies) =>
            award.Value = JsonHelper.Write(new FormatJsonAwards(currencies));

        /// <summary>Given and marked in one frame.</summary>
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
