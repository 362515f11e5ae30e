/*
 * Cross-checks the JSON tables, texts and SVG pictures under content against each other and
 * against some enums and tables of the code. The test hands each cafe, season and power-up to its
 * Check method, which looks up the related entries in other files. Gaps are appended to the shared
 * list "missing", mostly through Need and the helpers built on it, and the list is asserted to be
 * empty only at the end, so that one run reports many gaps together. Rows and Text read the tables
 * as raw JSON and treat an absent member as empty, so a check sees a gap where it would otherwise
 * meet an exception.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Kettlorum.Tests.Round;

/// <summary>
/// Lists everything that is still missing after something was added as described in docs/add.md: the line that asks for
/// it, and the file where it belongs.
/// </summary>
public class MissingTests
{
    /// <summary>Names of popups that do not exist.</summary>
    static readonly PopupId[] unusedPopups =
    [
        PopupId.LoginFb,
        PopupId.ClaimCurrency,
        PopupId.SelectChar,
        PopupId.Loading,
        PopupId.Fake,
        PopupId.FakeWithLogo,
        PopupId.Tweet,
        PopupId.CrossPromotion,
        PopupId.Event,
        PopupId.EventWelcome,
        PopupId.OutfitSkillsUpgrade,
        PopupId.ShareScreenshot,
        PopupId.PokerMiniGame,
        PopupId.PopupEnergyFoodtruck,
    ];

    /// <summary>
    /// Collects one line per gap, in the order of the checks. It must be filled before the final
    /// assertion of the test, which prints it.
    /// </summary>
    readonly List<string> missing = [];

    /// <summary>
    /// Maps each language folder to the text keys of all its tables together. A key therefore
    /// counts as present whichever table of the language holds it.
    /// </summary>
    readonly Dictionary<string, HashSet<string>> texts = Directory
        .GetDirectories(Content.PathOf("texts"))
        .ToDictionary(
            static folder => Path.GetFileName(folder),
            static folder =>
                Content
                    .Files($"texts/{Path.GetFileName(folder)}")
                    .SelectMany(static table => Content.Read<Dictionary<string, string>>(table).Keys)
                    .ToHashSet()
        );

    [Fact]
    public void Cafes_seasons_power_ups_and_popups_have_all_their_files_entries_pictures_and_texts()
    {
        foreach (var cafe in Content.Files("cafes"))
            CheckCafe(Path.GetFileNameWithoutExtension(cafe));
        foreach (var season in Rows("calendar.json", "seasons"))
            CheckSeason(season);
        foreach (var power in Rows("powerups.json", "power_ups"))
            CheckPowerUp(power);
        // A new PopupId is checked as soon as it is declared, unless it is added to unusedPopups.
        foreach (var popup in Enum.GetValues<PopupId>().Except(unusedPopups))
            Need(
                PopupTemplates.All.Any(row => row.id == popup),
                new("src/Game/Core/Names/EnumConfig.Screens.cs", $"{popup}"),
                "it has no row in src/Game/Start/PopupTemplates.cs"
            );
        CheckOverridden();
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    /// <summary>
    /// Finds figures in tables that remote configuration overrides. Changing them there would have no effect.
    /// </summary>
    void CheckOverridden()
    {
        // Only prizes listed in PrizeManager.Tuned must leave out these figures; others may keep
        // them. An "id" that is no PrizeId makes Enum.Parse throw, which ends the test before the
        // list is printed.
        foreach (
            var prize in Rows("store/advert_prizes.json")
                .Where(static prize => PrizeManager.Tuned.Contains(Enum.Parse<PrizeId>(Text(prize, "id"))))
        )
            NeedAbsent("store/advert_prizes.json", prize, "id", "burst", "cooldown");
        foreach (
            var interstitial in Rows("interstitials.json")
                .Where(static interstitial => Text(interstitial, "id") == $"{InterstitialId.RateApp}")
        )
            NeedAbsent("interstitials.json", interstitial, "id", "min", "max");
        // The slash in "price/value" is a path: the item may have a "price", but no "value" inside
        // it.
        foreach (
            var item in Rows("event_shops.json")
                .SelectMany(static shop => Rows(shop, "items"))
                .Where(static item => EventPurchaseManager.Lotteries.ContainsKey(Text(item, "pid")))
        )
            NeedAbsent("event_shops.json", item, "pid", "price/value");
        // Here the rule is turned round: "range_decobs" is the one member that may stand in a
        // preset, and any other is reported.
        foreach (var preset in (string[])["iap_preset", "ads_preset"])
        foreach (var share in Content.Read<JsonElement>("store/lucky_bags.json").GetProperty(preset).EnumerateObject())
            Need(
                share.Name == "range_decobs",
                new("content/store/lucky_bags.json", preset),
                $"remote.json decides {share.Name}: take it out"
            );
    }

    /// <summary>
    /// The parameter id names the member that identifies the row in the report; only the names
    /// after it have to be absent.
    /// </summary>
    void NeedAbsent(string file, JsonElement row, string id, params string[] members)
    {
        foreach (var member in members)
        {
            var at = row;
            var isThere = true;
            // Goes down one level for each part of the path. Once a part is absent, "at" is an
            // undefined element that would throw if asked again, so isThere must be tested first.
            foreach (var name in member.Split('/'))
                isThere = isThere && at.TryGetProperty(name, out at);
            Need(!isThere, new($"content/{file}", Text(row, id)), $"remote.json decides \"{member}\": take it out");
        }
    }

    void CheckCafe(string cafe)
    {
        // These files must bear the same name as the cafe's own file, because the file name is
        // what links them.
        var absent = ((string[])["spots", "dishes", "days", "lessons", "texts/en"])
            .Select(folder => $"{folder}/{cafe}.json")
            .Where(static file => !Content.Has(file))
            .ToList();
        foreach (var file in absent)
            missing.Add($"{new Place($"content/cafes/{cafe}.json", "stage")}: there is no {file}");
        // The checks below read these tables and would throw on an absent file, so the cafe is
        // left after all its absent files have been listed.
        if (absent.Count > 0)
            return;

        var dishes = Rows($"dishes/{cafe}.json", "dishes");
        var spots = Rows($"spots/{cafe}.json", "spots");
        var days = Rows($"days/{cafe}.json", "levels");
        // Gathers what all machines of the cafe can make, one row per product. Spots without a
        // "machine" add nothing.
        var productions = spots.SelectMany(static spot => Rows(spot, "machine")).ToList();
        CheckCafeOutside(cafe, days.Count);

        foreach (var dish in dishes)
        {
            var at = new Place($"content/dishes/{cafe}.json", Text(dish, "id"));
            NeedPicture(at, Text(dish, "picture"));
            NeedTexts(at, cafe, Text(dish, "text"), Text(dish, "text") + "_desc");
            Need(
                productions.Exists(row => Text(row, "output") == at.Id),
                at,
                $"no machine makes it: a row of \"machine\" in spots/{cafe}.json"
            );
            // A dish is learnt as the gift of a day, or comes with a machine that makes it from no
            // input. An absent "input" reads as "" and so counts as none.
            var isTaught =
                days.Exists(day => Text(day, "gift_product") == at.Id)
                || productions.Exists(row => Text(row, "output") == at.Id && Text(row, "input") == "");
            // Only a dish with a "price" has to be learnt; one without may lack both ways.
            Need(
                isTaught || !dish.TryGetProperty("price", out _),
                at,
                $"nobody learns it: \"gift_product\" of a day in days/{cafe}.json"
            );
        }

        foreach (var machine in spots.Where(static spot => spot.TryGetProperty("machine", out _)))
        {
            var at = new Place($"content/spots/{cafe}.json", Text(machine, "id"));
            // Each level has its own description, counted from one: a machine with three levels
            // needs its name and the keys ending in _desc1, _desc2 and _desc3.
            NeedTexts(
                at,
                cafe,
                [
                    Text(machine, "text"),
                    .. Rows(machine, "levels").Select((_, i) => $"{Text(machine, "text")}_desc{i + 1}"),
                ]
            );
            foreach (var part in (string[])["models", "places"])
                Need(
                    Rows($"cafes/{cafe}.json", part).Exists(row => Text(row, "spot") == at.Id),
                    at,
                    $"it is not among the \"{part}\" of cafes/{cafe}.json"
                );
            // A machine needs one of three origins: it has a "start_level", some day gives it, or
            // it comes with another spot.
            var isGiven =
                machine.TryGetProperty("start_level", out _)
                || days.Exists(day => Text(day, "gift_spot") == at.Id)
                || SpotDTO.ComesWithAnother(at.Id);
            Need(isGiven, at, $"nobody gets it: \"gift_spot\" of a day in days/{cafe}.json");
            // Distinct keeps an unknown dish from being reported once for each row of the same
            // machine. The empty name stands for a member that the row leaves out, and is allowed.
            foreach (
                var dish in Rows(machine, "machine")
                    .SelectMany(static row => (string[])[Text(row, "input"), Text(row, "output"), Text(row, "needs")])
                    .Distinct()
            )
                Need(
                    dish == "" || dishes.Exists(known => Text(known, "id") == dish),
                    at,
                    $"'{dish}' is no dish in dishes/{cafe}.json"
                );
            // Only products that take "seconds" have to be told apart in the drawing; the others
            // are not passed on to NeedStates.
            var cooked = Rows(machine, "machine")
                .Where(static row => row.TryGetProperty("seconds", out _))
                .Select(static row => Text(row, "output"))
                .ToList();
            // The drawing names a dish by the last part of its picture path, not by its id: a
            // picture "food/tart" asks for data-dish=tart.
            NeedStates(
                at,
                cafe,
                [
                    .. dishes
                        .Where(dish => cooked.Contains(Text(dish, "id")))
                        .Select(static dish => Path.GetFileName(Text(dish, "picture"))),
                ]
            );
        }

        // The index is the number of the day, since entry 0 is the one that nobody plays: the gift
        // of entry 3 needs a lesson whose "day" is 3. That lesson must have the dish first in its
        // "menu", which may not be empty, or the indexing throws.
        foreach (var (number, day) in days.Index())
            // A dish that a machine makes without ingredients needs no lesson, because the gift itself explains it.
            if (
                Text(day, "gift_product") is not ("" or "None") and var dish
                && !productions.Exists(row => Text(row, "output") == dish && Text(row, "input") == "")
            )
                Need(
                    Rows($"lessons/{cafe}.json", "lessons")
                        .Exists(lesson =>
                            lesson.GetProperty("day").GetInt32() == number
                            && Rows(lesson, "menu")[0].GetString() == dish
                        ),
                    new($"content/days/{cafe}.json", dish),
                    $"nobody shows how it is made: a \"Recipe\" of day {number} in lessons/{cafe}.json"
                );
    }

    /// <summary>
    /// Checks that the drawing of a machine has every state and dish. Otherwise, a tart in the oven would look like a
    /// muffin, and a broken machine like an idle one.
    /// </summary>
    void NeedStates(Place at, string cafe, string[] dishes)
    {
        var table = Content.Read<JsonElement>($"cafes/{cafe}.json");
        // A machine may have several models, and each drawing is checked by itself. Without a
        // model nothing is checked here, as CheckCafe reports that already.
        foreach (var model in Rows(table, "models").Where(row => Text(row, "spot") == at.Id))
        {
            var name = Text(model, "picture");
            // A name without a slash belongs to the theme of the cafe; one with a slash is already
            // the whole path below art.
            var picture = name.Contains('/') ? name : $"{Text(table, "theme")}/{name}";
            NeedPicture(at, picture);
            // NeedPicture has just reported the absent drawing, and reading it would throw.
            if (!Content.Has($"art/{picture}.svg"))
                continue;
            // Attributes are compared as "name=value", wherever in the drawing they stand, so
            // data-level="2" becomes data-level=2.
            var attributes = Content
                .Xml($"art/{picture}.svg")
                .Descendants()
                .SelectMany(static part => part.Attributes())
                .Select(static attribute => $"{attribute.Name}={attribute.Value}")
                .ToHashSet();
            // A model with a "rack" shows how much is left, from 0 to 3, in place of what the
            // machine is doing.
            string[] states = model.TryGetProperty("rack", out _)
                ? ["stock=0", "stock=1", "stock=2", "stock=3"]
                : ["state=idle", "state=producing", "state=ready", "state=broken"];
            // With a single dish there is nothing to tell apart, so groups for dishes are asked
            // for only from two on. Two dishes on an ordinary machine make 3 + 4 + 2 = 9 groups.
            string[] groups =
            [
                "level=1",
                "level=2",
                "level=3",
                .. states,
                .. dishes.Length > 1 ? dishes.Select(static dish => $"dish={dish}") : [],
            ];
            foreach (var group in groups)
                Need(attributes.Contains($"data-{group}"), at, $"art/{picture}.svg has no group data-{group}");
        }
    }

    /// <summary>Checks the entries of a cafe in files that it shares with others.</summary>
    void CheckCafeOutside(string cafe, int days)
    {
        var at = new Place(
            $"content/cafes/{cafe}.json",
            Text(Content.Read<JsonElement>($"cafes/{cafe}.json"), "stage")
        );
        // The comparison with "stage_id" needs the number of the stage, so an unknown name ends
        // the checks of this method.
        if (!Enum.TryParse<StageId>(at.Id, out var stage))
        {
            missing.Add($"{at}: no StageId in src/Game/Core/Names/EnumConfig.Stages.cs is called so");
            return;
        }
        var called = Content.Read<JsonElement>($"days/{cafe}.json").GetProperty("stage_id").GetInt32();
        Need(
            days == 41,
            new($"content/days/{cafe}.json", "levels"),
            $"{days} entries: a cafe has 41, forty days after one that nobody plays"
        );
        Need(
            called == (int)stage,
            new($"content/days/{cafe}.json", "stage_id"),
            $"{at.Id} is number {(int)stage}, not {called}"
        );

        // Every stage but Usa and Xmas also needs a row in open_house.json.
        string[] tables = [.. CafeList.Tables, .. at.Id is "Usa" or "Xmas" ? (string[])[] : ["open_house.json"]];
        // The search is for the name in quotes anywhere in the raw text, so a longer name that
        // merely contains it does not count.
        foreach (var table in tables)
            Need(Content.Text(table).Contains($"\"{at.Id}\""), at, $"it has no row in {table}");
        Need(
            Content.Text("fame_cooks.json").Contains($"\"{at.Id}\""),
            at,
            $"it has no row in fame_cooks.json: tools/Rehearsal writes it with {at.Id} --fame 3 --aim"
        );

        var spots = Rows($"spots/{cafe}.json", "spots").ConvertAll(static spot => Text(spot, "id"));
        // Under the name of the stage, a row is either the id of a machine itself or an object
        // with a "machine". A table without that stage has no rows and passes here.
        foreach (var table in (string[])["advice.json", "burning.json"])
        foreach (
            var machine in Rows(table, at.Id)
                .Select(static row => row.ValueKind == JsonValueKind.String ? row.GetString()! : Text(row, "machine"))
        )
            Need(
                spots.Contains(machine),
                new($"content/{table}", machine),
                $"'{machine}' is no machine in spots/{cafe}.json"
            );

        foreach (var row in Rows("stages.json").Where(row => Text(row, "stage") == at.Id))
        {
            NeedTexts(new("content/stages.json", at.Id), "stages", Text(row, "title"), $"{Text(row, "title")}_gt");
            // Each calibration entry is the name of a member at the top level of remote.json, not
            // a figure.
            foreach (var value in Rows(row, "calibration"))
                Need(
                    HasRow("remote.json", $"{value}"),
                    new("content/stages.json", at.Id),
                    $"remote.json has no value \"{value}\""
                );
        }
        foreach (var party in Rows("local_events.json", "events").Where(row => Text(row, "stage_id") == at.Id))
            NeedTexts(new("content/local_events.json", at.Id), "events", Text(party, "title"));
        foreach (var picture in (string[])["cafe", "level"])
            NeedPicture(at, $"interface/map/{picture}-{cafe}");
        // Ties each place on the map to an element with that id in the drawing of the same page.
        // Elements without an id give null here and match nothing.
        foreach (var page in Rows("map.json").SelectMany(static world => Rows(world, "pages")))
        foreach (
            var place in Rows(page, "cafes")
                .Where(row => Text(row, "stage") == at.Id)
                .Select(static row => Text(row, "place"))
        )
            Need(
                Content
                    .Xml($"art/interface/map/{Text(page, "art")}.svg")
                    .Descendants()
                    .Any(part => (string?)part.Attribute("id") == place),
                new("content/map.json", at.Id),
                $"art/interface/map/{Text(page, "art")}.svg has no circle '{place}'"
            );
    }

    static bool HasRow(string file, string member) => Content.Read<JsonElement>(file).TryGetProperty(member, out _);

    void CheckSeason(JsonElement season)
    {
        var id = Text(season, "id");
        var event_id = Text(season, "event_id");
        var at = new Place("content/calendar.json", id);
        // The count includes the season itself, so 1 means unique. If two seasons share an
        // event_id, both are reported.
        Need(
            Rows("calendar.json", "seasons").Count(one => Text(one, "event_id") == event_id) == 1,
            at,
            $"'{event_id}' is the \"event_id\" of another season too"
        );
        var looks = Rows("season_looks.json").FindAll(look => Text(look, "id") == id);
        // Without this an absent row would pass unseen, since the loop below would have nothing to
        // check.
        Need(looks.Count > 0, at, "it has no colours in season_looks.json");
        foreach (var look in looks)
            NeedPicture(new("content/season_looks.json", id), Text(look, "token_art"));
        Need(Content.Has($"season_tracks/{id}.json"), at, $"there are no cups in season_tracks/{id}.json");
        Need(
            Rows("event_shops.json").Exists(shop => Text(shop, "event_id") == event_id),
            at,
            $"the boat has nothing for '{event_id}' in event_shops.json"
        );
        // The article is found by its name alone: a season "autumn" needs an article
        // SEASON_AUTUMN.
        CheckArticle(season, at, $"SEASON_{id.ToUpperInvariant()}");
        NeedTexts(
            at,
            "events",
            [
                .. ((string[])["", "_line", "_token", "_hello", "_bye", "_mission1", "_mission6", "_mission7"]).Select(
                    part => $"season_{id}{part}"
                ),
            ]
        );
        NeedPicture(at, $"interface/map/season/air-{id}");
        // These drawings are shared by the seasons, so each needs an element whose data-state is
        // the id of this one.
        foreach (var picture in (string[])["interface/map/season/boat", "interface/season/whale"])
            Need(
                Content
                    .Xml($"art/{picture}.svg")
                    .Descendants()
                    .Any(part => (string?)part.Attribute("data-state") == id),
                at,
                $"art/{picture}.svg has no state '{id}'"
            );
    }

    void CheckPowerUp(JsonElement power)
    {
        var at = new Place("content/powerups.json", Text(power, "id"));
        // Each icon needs two drawings: the plain one and one whose name ends in "-button".
        foreach (var picture in (string[])["", "-button"])
            NeedPicture(at, $"interface/icons/{Text(power, "icon")}{picture}");
        NeedTexts(at, "day", $"pu_{at.Id}", $"pu_{at.Id}_desc");
        if (at.Id != "fast_forward") // It can be used at any time.
            NeedTexts(at, "day", $"pu_{at.Id}_error");
        Need(
            Rows("sound/sounds.json").Exists(row => Text(row, "id") == Text(power, "sound")),
            at,
            $"sound/sounds.json has no sound '{Text(power, "sound")}'"
        );
    }

    void CheckArticle(JsonElement season, Place at, string name)
    {
        var articles = Rows("news.json", "bills").FindAll(bill => Text(bill, "id") == name);
        Need(articles.Count > 0, at, $"news.json has no article {name}");
        foreach (var article in articles)
        {
            var place = new Place("content/news.json", name);
            NeedTexts(
                place,
                "events",
                [
                    Text(article, "title_id"),
                    .. Rows(article, "description").Select(static paragraph => Text(paragraph, "desc_log")),
                ]
            );
            // The days are compared as text, so the same day written in another way counts as
            // different. If both files leave it out, they agree.
            foreach (var day in (string[])["from", "to"])
                Need(
                    Text(article, day) == Text(season, day),
                    place,
                    $"\"{day}\" is {Text(season, day)} in calendar.json"
                );
        }
    }

    /// <summary>The place that asks for something: the first line of a file that contains the name.</summary>
    readonly record struct Place(string File, string Id)
    {
        /// <summary>
        /// Counts the lines before the first match and adds one: a name first met after 11 other
        /// lines is reported at 12. If no line has it, the number is one past the end. File starts
        /// from the folder above content, hence the "../".
        /// </summary>
        public override string ToString() =>
            $"{File}:{System.IO.File.ReadLines(Content.PathOf($"../{File}")).TakeWhile(LacksId).Count() + 1}: {Id}";

        /// <summary>
        /// The lookbehind skips names that stand after // on their line, and \b demands whole
        /// words: "cake" is found in "cake", but not in "cakes" or "cake_big", as an underscore
        /// belongs to the word.
        /// </summary>
        bool LacksId(string line) => !Regex.IsMatch(line, $@"(?<!//.*)\b{Regex.Escape(Id)}\b");
    }

    /// <summary>
    /// The place is turned into text only on failure, so its file is searched for the line number
    /// only then.
    /// </summary>
    void Need(bool isThere, Place at, string problem)
    {
        if (!isThere)
            missing.Add($"{at}: {problem}");
    }

    void NeedPicture(Place at, string name) =>
        Need(Content.Has($"art/{name}.svg"), at, $"there is no picture art/{name}.svg");

    /// <summary>
    /// The table serves only the message, as the place to add the text; the search covers all
    /// tables of each language. The message lists the languages that lack it.
    /// </summary>
    void NeedTexts(Place at, string table, params string[] wanted)
    {
        foreach (var text in wanted)
        {
            var lacking = texts
                .Where(language => !language.Value.Contains(text))
                .Select(static language => language.Key)
                .ToList();
            Need(
                lacking.Count == 0,
                at,
                $"there is no text '{text}' in texts/*/{table}.json ({string.Join(", ", lacking)})"
            );
        }
    }

    /// <summary>
    /// The file must hold an array at its top level; for one wrapped in an object, use the overload
    /// that takes a member.
    /// </summary>
    static List<JsonElement> Rows(string file) => Content.Read<List<JsonElement>>(file);

    static List<JsonElement> Rows(string file, string member) => Rows(Content.Read<JsonElement>(file), member);

    /// <summary>
    /// An absent member gives an empty list, so optional parts need no test by the caller. A member
    /// that is there but is no array throws.
    /// </summary>
    static List<JsonElement> Rows(JsonElement row, string member) =>
        row.TryGetProperty(member, out var rows) ? [.. rows.EnumerateArray()] : [];

    /// <summary>
    /// Absent and null both become "", which callers use as "not given". A number or other value
    /// that is no string throws, so figures have to be read in another way.
    /// </summary>
    static string Text(JsonElement row, string member) =>
        row.TryGetProperty(member, out var text) ? text.GetString() ?? "" : "";
}
