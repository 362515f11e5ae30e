namespace Kettlorum.Game.Testing;

/// <summary>
/// A simulated player who plays one duel after another in the same cafe, against bots and against recorded duels.
/// </summary>
public sealed class Duelist : IDisposable
{
    /// <summary>The interval at which the player uses a power-up.</summary>
    const float PowerSeconds = 17;

    const int FirstDay = 30;
    const int Days = 11;

    static readonly CookSkill[] skills = [CookSkill.Beginner, CookSkill.Good, CookSkill.Excellent];

    readonly StageId cafe;
    readonly int seed;

    /// <summary>The result of a duel against a recording.</summary>
    /// <param name="Skill">The skill of the player who was recorded.</param>
    /// <param name="Recorded">The coins that the player earned when the duel was recorded.</param>
    /// <param name="Replayed">The coins that the recording earned when it was played back.</param>
    /// <param name="Faults">The number of actions that went differently from the recording.</param>
    public sealed record Replay(string Skill, int Recorded, int Replayed, int Faults)
    {
        public bool IsExact => Recorded == Replayed && Faults == 0;
    }

    /// <param name="cafe">The cafe in which all duels take place.</param>
    /// <param name="seed">
    /// The seed for everything random, including how far the player has come and what they own.
    /// </param>
    public Duelist(StageId cafe, int seed)
    {
        this.cafe = cafe;
        this.seed = seed;
        var day = FirstDay + seed * 7 % Days;
        var saved = TestGame.SkipLessons(TestGame.SavedInDiner(day), cafe);
        saved.Set($"0_day{cafe}", day);
        Game = new(
            saved,
            begin: () =>
            {
                TestCafe.StartAtDay(cafe, day);
                Chance.Seed(seed);
                Equip(new(seed));
            }
        );
    }

    public TestGame Game { get; }

    /// <summary>The last duel as a recording, so that others can play against it.</summary>
    public VS_SaveSystem.MatchDTO Record =>
        new(
            $"{cafe}",
            level: LevelManager.instance.GetStage()!.DayBest - 1,
            recipes: 0,
            stars: 0,
            Own,
            Duel.DuelSeconds,
            combo_money: 0,
            combo_max: 0,
            OmniPlayer.Human.GameplayStorage.Serialize()
        );

    public int Own => OmniPlayer.Human.MoneyGame;
    public int RivalMoney => OmniPlayerVS.Rival.MoneyGame;

    /// <summary>Gives the player some upgrades and power-ups, somewhere between none and all.</summary>
    void Equip(Random random)
    {
        var progress = random.NextSingle();
        TestCafe.Equip(cafe, highest => 1 + random.Next((int)MathF.Ceiling(progress * highest)));
        foreach (var skill in SkillManager.instance.GetItems())
            for (
                var levels = random.Next(1 + (int)(8 * progress));
                levels > 0 && skill.GetNextLevelData() is not null;
                levels--
            )
                SkillManager.instance.Upgrade(skill.Id, cafe);
        var powers = PowerUpManager.instance.powerUps;
        for (var slot = 0; slot < 3; slot++)
        {
            PowerUpManager.instance.UnlockSlot(slot);
            PowerUpManager.instance.SetSelection(slot, powers[(random.Next(2) + slot) % powers.Count].id);
        }
        foreach (var power in powers)
            power.AddStock(99, "practice");
    }

    /// <summary>
    /// Plays one duel against a bot, then the given number of duels, each against the recording of the one before.
    /// </summary>
    public IEnumerable<Replay> PlayAgain(int duels)
    {
        var rival = VS_SaveSystem.MatchDTO.Bot(seed % AiDifficulty.All.Count);
        var recordedSkill = "";
        for (var duel = 0; duel <= duels; duel++)
        {
            var skill = skills[(seed + duel) % skills.Length];
            Meet(rival, skill, seed + duel);
            if (duel > 0)
                yield return new(recordedSkill, rival.score, RivalMoney, OmniPlayerVS.FAULTS);
            if (TestGame.Sees<PopupMessage>())
                yield break;
            rival = Record;
            recordedSkill = skill.Name;
        }
    }

    /// <summary>
    /// Plays one duel until it's over, or until the game reports that the recording can't be played back any more.
    /// </summary>
    /// <param name="rival">The recorded duel or the bot to play against.</param>
    /// <param name="skill">The skill of the player, or null if the player does nothing.</param>
    /// <param name="seed">The seed that decides when the player taps a wrong machine.</param>
    /// <param name="look">Called at every step of the duel.</param>
    public void Meet(VS_SaveSystem.MatchDTO rival, CookSkill? skill, int seed = 1, Action? look = null)
    {
        ScreenGameLoader.destination =
            RivalSetup.Apply(rival, "Matteo")
            ?? throw new InvalidOperationException("The rival's recorded day can't be read, so the duel can't start.");
        Scenes.Load("GameLoader");
        Game.PlayUntil(static () => GenericLogic.Current is DuelLogic { IsRunning: true }, what: "a duel");
        var player = new CafePlayer(Game, skill ?? CookSkill.Idle, seed);
        var start = Time.Now;
        var nextPower = PowerSeconds;
        player.WorkUntil(() =>
        {
            look?.Invoke();
            if (skill is not null && Time.Now - start > nextPower)
            {
                nextPower += PowerSeconds;
                UsePower((int)(nextPower / PowerSeconds) % 3);
            }
            return GenericLogic.Current is not { IsRunning: true };
        });
        Game.PlayUntil(
            static () => TestGame.IsIn("BattleModeResults") || TestGame.Sees<PopupMessage>(),
            what: "the results"
        );
    }

    void UsePower(int slot)
    {
        if (Game.CanTap($"power-{slot}"))
            Game.Tap($"power-{slot}");
    }

    public void Dispose() => Game.Dispose();
}
