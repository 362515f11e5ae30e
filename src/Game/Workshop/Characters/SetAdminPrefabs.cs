namespace Kettlorum.Game.Workshop;

/// <summary>Shows one suit in all animations, in rows of characters.</summary>
public sealed class SetAdminPrefabs : OnePerScene<SetAdminPrefabs>
{
    /// <summary>How many dances are shown in the first line. The others follow in a second one.</summary>
    const int DancesInLine = 12;

    public Template? prefabAdminFront;
    public Template? prefabAdminBack;

    /// <summary>
    /// Where the next dancing character will stand, as a distance from the start of its row. The fields below are the
    /// same for the other rows.
    /// </summary>
    public float separate_win;
    public float separate_idle;
    public float separate_run;
    public float separate_walk;
    public float separate_skill;

    /// <summary>
    /// The distance between two dancing characters. The fields below are the same for the other rows.
    /// </summary>
    public float distance_win;
    public float distance_skill;
    public float distance_idle;
    public float distance_run;
    public float distance_walk;

    /// <summary>The number of dances that have been placed.</summary>
    public int count;

    /// <summary>
    /// If false, no characters are placed. Instead, those in <see cref="ani_only_character"/> play an idle animation.
    /// </summary>
    public bool all_ani = true;

    public Animator[] ani_only_character = [];

    /// <summary>
    /// Places a character at its marker, and moves the marker of the next character further along the row.
    /// </summary>
    /// <param name="slot">The marker for this character.</param>
    /// <param name="type">What the row shows: "walk", "run", "idles", "skill", "victory", "perder" or "greet".</param>
    /// <param name="back">If true, the character is seen from behind.</param>
    /// <param name="i">The character's index in its row.</param>
    /// <param name="next">The marker for the next character, or null if there is none to move.</param>
    /// <returns>Null if no character was placed.</returns>
    public Animator? InstancerAdmin(SceneObject slot, string type, bool back, int i, SceneObject? next)
    {
        if (!all_ani)
        {
            foreach (var figure in ani_only_character)
                figure.Set("idle", 4);
            return null;
        }
        if ((back ? prefabAdminBack : prefabAdminFront) is not { } body || slot.Parent is not { } row)
            return null;
        var placed = FigureLook.Build(row, $"{type} {i}", body, slot.Position);
        if (!back && Next(type) is { } x)
            next?.Position = type == "victory" ? next.Position with { X = x } : new(x, 0);
        return placed;
    }

    float? Next(string type)
    {
        switch (type)
        {
            case "walk":
                return separate_walk += distance_walk;
            case "run":
                return separate_run += distance_run;
            case "idles":
                return separate_idle += distance_idle;
            case "skill":
                return separate_skill += distance_skill;
            case "victory":
                return separate_win = ++count == DancesInLine ? 0 : separate_win + distance_win;
            default:
                return null;
        }
    }
}

/// <summary>Places a row of characters, each with a slightly different animation.</summary>
public sealed class SetaniAdmin : Component
{
    /// <summary>
    /// The markers at which the characters are placed. There has to be one more than there are characters, because
    /// placing a character also moves the marker after it.
    /// </summary>
    public SceneObject[] pos = [];

    public Animator?[] anim = [];

    /// <summary>If true, the characters are seen from behind.</summary>
    public bool back;

    /// <summary>The number of characters.</summary>
    public int anis;

    /// <summary>
    /// What the characters do. If several of these fields are true, characters are placed for each of them.
    /// </summary>
    public bool walk;
    public bool run;
    public bool victory;
    public bool victory_only_one;
    public bool idles;
    public bool greet;
    public bool perder;
    public bool skill;

    /// <summary>
    /// If true, no characters are placed. Instead, those in <see cref="group_ani"/> play the animations that the fields
    /// below select.
    /// </summary>
    public bool _OutfitScene;

    public Animator[] group_ani = [];
    public bool group_win;
    public bool group_walk;
    public bool group_run;
    public bool group_idles;
    public bool group_perder;
    public bool group_greet;

    /// <summary>The number of the dance for <see cref="group_win"/>.</summary>
    public float win;

    protected override void Started()
    {
        if (_OutfitScene)
        {
            OnlyOutfitScene();
            return;
        }
        if (anim.Length < anis)
            Array.Resize(ref anim, anis);
        if (walk)
            Fill("walk", anis, static (figure, i) => Walk(figure, i));
        if (run)
            Fill(
                "run",
                anis,
                static (figure, i) =>
                {
                    Walk(figure, i);
                    figure.Set("sprint", 1);
                    figure.Set("walkSpeed", 1.3f);
                }
            );
        if (victory && victory_only_one)
        {
            Log.Info("ayaaaaa");
            Fill("victory", 1, static (figure, _) => figure.Set("victoryPose", 23));
        }
        else if (victory)
            Fill("victory", anis, static (figure, i) => figure.Set("victoryPose", i + 1));
        if (idles)
            Fill("idles", anis, static (figure, i) => figure.Set("idle", i));
        if (skill)
            Fill(
                "skill",
                anis,
                static (figure, i) =>
                {
                    figure.Set("null", i + 1);
                    figure.Fire("UpgradeSkill");
                }
            );
        if (perder)
            Fill("perder", anis, static (figure, _) => figure.Set("losePose", 1));
        if (greet)
            Fill("greet", anis, static (figure, _) => figure.Fire("isGreet"));
    }

    protected override void Step()
    {
        if (_OutfitScene && Keys.WasPressed(Key.P))
            OnlyOutfitScene();
    }

    void Fill(string type, int figures, Action<Animator, int> animate)
    {
        for (var i = 0; i < figures; i++)
        {
            anim[i] =
                SetAdminPrefabs.instance.InstancerAdmin(pos[i], type, back, i, pos.ElementAtOrDefault(i + 1))
                ?? anim[i];
            if (anim[i] is { } figure)
                animate(figure, i);
        }
    }

    /// <summary>Makes a character walk: without dishes, with one, with two, or mirrored with one.</summary>
    static void Walk(Animator figure, int i)
    {
        figure.Set("isWalk", true);
        figure.Set("q", i <= 2 ? i : 1);
        if (i > 2)
            figure.Set("mirror", 1);
    }

    void OnlyOutfitScene()
    {
        foreach (var figure in group_ani)
        {
            if (group_win)
                figure.Set("victoryPose", win);
            if (group_walk || group_run)
            {
                figure.Set("isWalk", true);
                figure.Set("q", 0);
            }
            if (group_run)
                figure.Set("sprint", 1);
            if (group_idles)
                figure.Set("idle", 4);
            if (group_perder)
                figure.Set("losePose", 1);
            if (group_greet)
                figure.Fire("isGreet");
        }
    }
}
