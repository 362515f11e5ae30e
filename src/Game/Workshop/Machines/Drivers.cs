namespace Kettlorum.Game.Workshop;

/// <summary>
/// Controls models that all do the same thing at the same time. Each press of the play button takes them one step
/// further.
/// </summary>
public abstract class MachineDriver : Component
{
    /// <summary>The animators of the models. Some may have been destroyed since the last build.</summary>
    public List<Animator> anim = [];

    /// <summary>Takes all models one step further.</summary>
    public abstract void click();

    /// <summary>Finds the animators of all children.</summary>
    public void FindAnimators()
    {
        anim.Clear();
        anim.AddRange(
            Object
                .Children.Where(static child => !child.IsDestroyed)
                .Select(static child => child.Get<Animator>())
                .OfType<Animator>()
        );
    }

    private protected void Each(Action<Animator> act)
    {
        foreach (var model in anim)
            if (!model.IsDestroyed)
                act(model);
    }
}

/// <summary>Controls machines that make a number of portions at once, which are then taken one by one.</summary>
public sealed class SetAniMachines : MachineDriver
{
    /// <summary>
    /// True for machines of level 1, which make two portions. If several of these fields are true, the last one counts.
    /// </summary>
    public bool done_one;

    /// <summary>True for machines of level 2, which make three portions.</summary>
    public bool done_two;

    /// <summary>True for machines of level 3, which make four portions.</summary>
    public bool done_three;

    public float one_doneQua;
    public float two_doneQua;
    public float three_doneQua;
    public float oneMax_doneQua = 2;
    public float twoMax_doneQua = 3;
    public float threeMax_doneQua = 4;

    /// <summary>How many times the play button was pressed since the machines were last idle.</summary>
    public int count;

    /// <summary>
    /// The value of <see cref="count"/> at which the machines become idle again, provided that all portions have been
    /// taken.
    /// </summary>
    public int syncLevels = 5;

    bool HasLevel => done_one || done_two || done_three;

    public override void click()
    {
        if (count < 1)
        {
            if (HasLevel)
                Each(static model => model.Fire("isPoke"));
            one_doneQua = oneMax_doneQua;
            two_doneQua = twoMax_doneQua;
            three_doneQua = threeMax_doneQua;
            count++;
            return;
        }
        count++;
        one_doneQua = RemovePortion(one_doneQua);
        two_doneQua = RemovePortion(two_doneQua);
        three_doneQua = RemovePortion(three_doneQua);
        Each(model =>
        {
            if (done_one)
                Take(model, one_doneQua);
            if (done_two)
                Take(model, two_doneQua);
            if (done_three)
                Take(model, three_doneQua);
        });
        if (one_doneQua >= 1 || count != syncLevels)
            return;
        one_doneQua = 0;
        two_doneQua = 0;
        three_doneQua = 0;
        count = 0;
        if (HasLevel)
            Each(static model => model.Set("isDone", false));
    }

    static float RemovePortion(float pieces) => Math.Clamp(pieces - 1, 0, 999);

    static void Take(Animator model, float left)
    {
        model.Set("isDone", true);
        model.Set("doneQua", left);
        model.Fire("isPokeDone");
    }
}

/// <summary>
/// Controls trays and racks. They are full at first, then emptied portion by portion, and then filled again.
/// </summary>
public sealed class SetAniMachineTrays : MachineDriver
{
    /// <summary>
    /// True for trays with two portions. If several of these fields are true, the largest number counts.
    /// </summary>
    public bool two;
    public bool three;
    public bool four;
    public bool six;
    public bool eight;

    public float my_doneQua;
    public float max_doneQua;
    public int count;

    /// <summary>
    /// The value of <see cref="count"/> at which the trays can be filled again, provided that they are empty.
    /// </summary>
    public int syncLevels;

    (bool IsChosen, int Pieces)[] Sizes => [(two, 2), (three, 3), (four, 4), (six, 6), (eight, 8)];
    bool HasSize => Sizes.Any(static size => size.IsChosen);

    /// <summary>Fills the trays, as at the start of a day.</summary>
    public void setValues()
    {
        count = 2;
        foreach (var (isChosen, pieces) in Sizes)
        {
            if (!isChosen)
                continue;
            my_doneQua = pieces;
            max_doneQua = pieces + 1;
            Each(tray =>
            {
                tray.Set("isRestock", true);
                tray.Set("isDone", true);
                tray.Set("doneQua", my_doneQua);
            });
        }
    }

    public override void click()
    {
        if (count < 1)
        {
            if (HasSize)
                Each(static tray => tray.Fire("isPoke"));
            my_doneQua = max_doneQua;
            count++;
        }
        else
        {
            count++;
            my_doneQua = Math.Clamp(my_doneQua - 1, 0, 999);
            if (HasSize)
                Each(Take);
        }
        if (my_doneQua >= 1 || count != syncLevels)
            return;
        my_doneQua = 0;
        count = 0;
        Each(static tray => tray.Set("isDone", false));
    }

    void Take(Animator tray)
    {
        tray.Set("isDone", true);
        tray.Set("doneQua", my_doneQua);
        tray.Fire("isPokeDone");
        tray.Set("isRestock", false);
    }
}

/// <summary>
/// Controls a machine that makes several dishes in turn. Each dish takes three presses of the play button.
/// </summary>
public sealed class SetAniMachineMulti : MachineDriver
{
    /// <summary>The number of dishes.</summary>
    public int myprod = 3;

    public int count;

    /// <summary>The index of the current dish.</summary>
    public int currentProd;

    protected override void Started() => StartRoutine(FindAnimatorsLater());

    /// <summary>
    /// Finds the animators one frame later, because the models only become children in the frame in which this
    /// component is created.
    /// </summary>
    IEnumerator<object?> FindAnimatorsLater()
    {
        anim.Clear();
        yield return null;
        FindAnimators();
    }

    public override void click()
    {
        if (anim.Count == 0)
            return;
        switch (count++)
        {
            case 0:
                Each(model =>
                {
                    model.Set("type", currentProd);
                    model.Fire("isPoke");
                });
                break;
            case 1:
                Each(static model => Show(model, 1));
                break;
            default:
                Each(static model => Show(model, 0));
                count = 0;
                currentProd = currentProd + 1 >= myprod ? 0 : currentProd + 1;
                break;
        }
    }

    static void Show(Animator model, int done)
    {
        model.Set("isDone", done > 0);
        model.Set("doneQua", done);
    }
}

/// <summary>Controls attractions, which are switched on and off.</summary>
public sealed class SetAniArcades : MachineDriver
{
    /// <summary>True while the attractions are on.</summary>
    public bool v;

    public override void click()
    {
        v = !v;
        Each(attraction => attraction.Set("isPlaying", v));
    }
}
