namespace Kettlorum.Game.Workshop;

/// <summary>One suit in everything that it can do, in rows.</summary>
public sealed class SetAdminPrefabs : OnePerScene<SetAdminPrefabs>
{
    /// <summary>With this dance a second line begins.</summary>
    const int DancesInLine = 12;

    public Template? prefabAdminFront;
    public Template? prefabAdminBack;

    /// <summary>How far the next figure of a row stands from the row's first marker.</summary>
    public float separate_win;
    public float separate_idle;
    public float separate_run;
    public float separate_walk;
    public float separate_skill;

    /// <summary>The gap between two figures.</summary>
    public float distance_win;
    public float distance_skill;
    public float distance_idle;
    public float distance_run;
    public float distance_walk;

    /// <summary>Dances placed so far.</summary>
    public int count;

    /// <summary>False: nobody is placed, and the figures that are there only pass the time.</summary>
    public bool all_ani = true;

    public Animator[] ani_only_character = [];

    /// <summary>Places a figure on its marker, and moves the marker of the next.</summary>
    /// <param name="slot">The marker.</param>
    /// <param name="type">What the row shows: "walk", "run", "idles", "skill", "victory", "perder" or "greet".</param>
    /// <param name="back">Seen from behind.</param>
    /// <param name="i">Which of its row.</param>
    /// <param name="next">The marker of the next. Null where it stands where it should.</param>
    /// <returns>Null where nobody is placed.</returns>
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

/// <summary>One row of figures, each a little different. It is filled when it starts.</summary>
public sealed class SetaniAdmin : Component
{
    /// <summary>Markers: one more than there are figures, for the next is moved while one is placed.</summary>
    public SceneObject[] pos = [];

    /// <summary>The figures.</summary>
    public Animator?[] anim = [];

    /// <summary>Seen from behind.</summary>
    public bool back;

    /// <summary>How many figures.</summary>
    public int anis;

    /// <summary>What they do. Of several, all are placed, one after the other.</summary>
    public bool walk;
    public bool run;
    public bool victory;
    public bool victory_only_one;
    public bool idles;
    public bool greet;
    public bool perder;
    public bool skill;

    /// <summary>Places nobody, and tells those of <see cref="group_ani"/> what to do.</summary>
    public bool _OutfitScene;

    public Animator[] group_ani = [];
    public bool group_win;
    public bool group_walk;
    public bool group_run;
    public bool group_idles;
    public bool group_perder;
    public bool group_greet;

    /// <summary>The dance of the group.</summary>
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

    void Fill(string type, int figures, Action<Animator, int> tell)
    {
        for (var i = 0; i < figures; i++)
        {
            anim[i] =
                SetAdminPrefabs.instance.InstancerAdmin(pos[i], type, back, i, pos.ElementAtOrDefault(i + 1))
                ?? anim[i];
            if (anim[i] is { } figure)
                tell(figure, i);
        }
    }

    /// <summary>Three ways to walk, then the second again in a mirror.</summary>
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
