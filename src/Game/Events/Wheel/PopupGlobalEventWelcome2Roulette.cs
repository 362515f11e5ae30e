namespace Kettlorum.Game.Events;

/// <summary>
/// The strip of slots that makes up the carousel. It wraps around. The result of a spin is chosen first, and then the
/// strip moves until that slot is in front. There are two strips, one with pranks and one without, and only one is
/// visible.
/// </summary>
public sealed class PopupGlobalEventWelcome2Roulette(IReadOnlyList<string> slots_ids) : Component
{
    internal const float Pitch = 138;
    internal const float Width = 776;
    internal const float Height = 190;
    const float FoldSeconds = .3f;

    /// <summary>The speed at which the blur reaches its maximum, in slots per second.</summary>
    const float BlurSpeed = 1.5f;
    const float MaxBlur = .95f;

    const int max_move_tween = 1200;

    /// <summary>Covers what is behind the slots. It is as bright as their blurred colours.</summary>
    static readonly Color blurredBackdrop = Color.Hex("#DDA66F");

    /// <summary>Raised when a spin has ended, with the slot that is in front.</summary>
    public static event Action<PopupGlobalEventWelcome2RouletteSlot>? onSpinFinish;

    /// <summary>The easing of a spin, which slows down towards the end.</summary>
    public Ease spin_curve = Ease.OutCubic;

    public int spin_laps = 2;
    public float lap_time = 4;

    readonly List<PopupGlobalEventWelcome2RouletteSlot> slot_items = [];
    readonly Dictionary<string, PopupGlobalEventWelcome2RouletteSlot> dict_slot_items = [];

    /// <summary>
    /// The slots that are on both strips. Each entry has the slot on this strip, and its counterpart on the strip
    /// without pranks.
    /// </summary>
    readonly List<(
        PopupGlobalEventWelcome2RouletteSlot Big,
        PopupGlobalEventWelcome2RouletteSlot Small
    )> big_small_matches = [];

    /// <summary>The slots that only the strip with pranks has.</summary>
    readonly List<PopupGlobalEventWelcome2RouletteSlot> big_uniques = [];

    Group cg = null!;
    ScrollView infinite_scroll = null!;
    PopupGlobalEventWelcome2RouletteSound r_sound = null!;
    Fill backdrop = null!;
    Tween? spin;
    float lastX;
    bool active;
    bool animating;

    public int Count => slot_items.Count;

    /// <summary>
    /// The opacity of the light colours that cover the slots while they pass quickly. Without them, a spin would
    /// flicker so much that it could cause seizures in photosensitive people.
    /// </summary>
    internal float Blur { get; private set; }

    protected override void Created()
    {
        Object.Size = new(Width, Height);
        Object.Add<ClipGroup>();
        cg = Object.Add<Group>();
        var back = Object.AddChild("backdrop");
        back.Size = new(Width, 150);
        backdrop = back.Add(new Fill(Color.Clear));
        var strip = Object.AddChild("strip");
        strip.Size = new(slots_ids.Count * Pitch, Height);
        infinite_scroll = Object.Add(
            new ScrollView
            {
                Content = strip,
                Horizontal = true,
                Vertical = false,
                IsEndless = true,
                SnapDistance = Pitch,
            }
        );
        for (var i = 0; i < slots_ids.Count; i++)
            Spawn(strip, slots_ids[i], i);
        r_sound = Object.Add(new PopupGlobalEventWelcome2RouletteSound(infinite_scroll));
        infinite_scroll.JumpToItem(dict_slot_items["SUPER0"].Index);
    }

    void Spawn(SceneObject strip, string id, int index)
    {
        var place = strip.AddChild($"{id} [{index}]");
        place.Size = new(Pitch, 150);
        place.X = (index + .5f) * Pitch - strip.Size.X / 2;
        var slot = place.Add(new PopupGlobalEventWelcome2RouletteSlot(this, id, index));
        slot_items.Add(slot);
        dict_slot_items.Add(id, slot);
    }

    public bool GetSlot(
        string id,
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out PopupGlobalEventWelcome2RouletteSlot? slot
    ) => dict_slot_items.TryGetValue(id, out slot);

    /// <summary>All slots, and how likely each is.</summary>
    internal IEnumerable<(TokenEventManager.TokenEventDTO.SlotDTO Slot, float Share)> Chances
    {
        get
        {
            var all = slot_items.Sum(static slot => slot.Slot.chance);
            return slot_items.Select(slot => (slot.Slot, slot.Slot.chance / all));
        }
    }

    public void SetActive(bool active)
    {
        this.active = active;
        cg.Opacity = active ? 1 : 0;
        cg.Interactable = active;
        cg.BlocksPointer = active;
        r_sound.IsOn = active;
    }

    protected override void LateStep()
    {
        if (!active && !animating)
            return;
        UpdateBlur();
        foreach (var slot in slot_items)
            slot.ManualUpdate();
    }

    void UpdateBlur()
    {
        var x = infinite_scroll.Content.X;
        if (spin is null)
            Blur = 0;
        else if (Time.RealDelta > 0)
            Blur = Math.Min((lastX - x) / Pitch / Time.RealDelta / BlurSpeed, 1) * MaxBlur;
        lastX = x;
        backdrop.Tint = blurredBackdrop.Fade(Blur);
    }

    public PopupGlobalEventWelcome2RouletteSlot ChooseRandom() =>
        new WeightedRandomSelector<PopupGlobalEventWelcome2RouletteSlot>(
            slot_items,
            static slot => slot.Slot.chance
        ).Select(1)[0];

    float XOf(PopupGlobalEventWelcome2RouletteSlot slot) => slot.Object.WorldPosition.X - Object.WorldPosition.X;

    /// <summary>Spins for some rounds, until the given slot is in front.</summary>
    /// <returns>Seconds that the spin takes.</returns>
    public float Spin(PopupGlobalEventWelcome2RouletteSlot won)
    {
        infinite_scroll.StopMovement();
        var closest = slot_items[infinite_scroll.Index];
        var distance = Pitch * Laps(closest.Index, won.Index, Count, spin_laps) + XOf(closest);
        var seconds = distance / (Pitch * Count) * lap_time;
        var strip = infinite_scroll.Content;
        spin = strip
            .MoveXTo(strip.X - distance, seconds)
            .WithEase(spin_curve)
            .InRealTime()
            .Then(() =>
            {
                spin = null;
                onSpinFinish.Raise(won);
            });
        return seconds;
    }

    /// <summary>
    /// Returns how many slots pass the front during a spin. If the winning slot would come too early, adds another
    /// round.
    /// </summary>
    internal static int Laps(int from, int to, int count, int spin_laps)
    {
        var slots = to - from;
        return slots + spin_laps * count + (slots < -count / 4 ? count : 0);
    }

    /// <summary>Ends the spin immediately.</summary>
    internal void SkipSpin() => spin?.Kill(complete: true);

    /// <summary>
    /// Scrolls to the slot that is in front on the other strip. If this strip doesn't have it, scrolls
    /// to its nearest neighbour.
    /// </summary>
    public void TransferState(PopupGlobalEventWelcome2Roulette old)
    {
        var at = old.infinite_scroll.Index;
        var count = old.Count;
        for (var step = 0; step < count; step++)
            foreach (var i in (ReadOnlySpan<int>)[at - step, at + step])
            {
                if (!GetSlot(old.slot_items[NumberUtils.Mod(i, count)].Id, out var counterpart))
                    continue;
                infinite_scroll.JumpToItem(counterpart.Index);
                return;
            }
    }

    void GetMatchesAndUniques(PopupGlobalEventWelcome2Roulette small)
    {
        if (big_small_matches.Count > 0)
            return;
        foreach (var slot in slot_items)
            if (small.GetSlot(slot.Id, out var counterpart))
                big_small_matches.Add((slot, counterpart));
            else
                big_uniques.Add(slot);
    }

    /// <summary>Brings the pranks back: the other slots move apart for them.</summary>
    public void AnimateUp(PopupGlobalEventWelcome2Roulette small)
    {
        Begin(small);
        foreach (var slot in big_uniques)
            slot.bg_pivot.Scale = default;
        foreach (var (slot, counterpart) in big_small_matches)
            slot.bg_pivot.X = small.XOf(counterpart) - XOf(slot);
        SetActive(true);
        small.SetActive(false);
        foreach (var (slot, _) in big_small_matches)
            Move(slot, 0);
        AfterReal(FoldSeconds, PopUp);
        AfterReal(2 * FoldSeconds, () => End(small));

        void PopUp()
        {
            foreach (var slot in big_uniques)
                slot.bg_pivot.ScaleTo(1, FoldSeconds).WithEase(Ease.OutBack).InRealTime();
        }
    }

    /// <summary>Removes the pranks: they shrink away, and the other slots close up.</summary>
    public void AnimateDown(PopupGlobalEventWelcome2Roulette small)
    {
        Begin(small);
        foreach (var slot in big_uniques)
            slot.bg_pivot.ScaleTo(0, FoldSeconds).WithEase(Ease.InBack).InRealTime();
        AfterReal(FoldSeconds, CloseUp);
        AfterReal(
            2 * FoldSeconds,
            () =>
            {
                small.SetActive(true);
                SetActive(false);
                foreach (var slot in slot_items)
                    slot.ResetPivot();
                End(small);
            }
        );

        void CloseUp()
        {
            foreach (var (slot, counterpart) in big_small_matches)
                Move(slot, small.XOf(counterpart) - XOf(slot));
        }
    }

    /// <summary>Moves a slot sideways. A slot that has far to go jumps instead.</summary>
    static void Move(PopupGlobalEventWelcome2RouletteSlot slot, float x)
    {
        if (MathF.Abs(x - slot.bg_pivot.X) < max_move_tween)
            slot.bg_pivot.MoveXTo(x, FoldSeconds).InRealTime();
        else
            slot.bg_pivot.X = x;
    }

    void Begin(PopupGlobalEventWelcome2Roulette small)
    {
        PopupGlobalEventWelcome2.instance?.BlockInputFor(2 * FoldSeconds);
        infinite_scroll.StopMovement();
        foreach (var slot in slot_items)
            slot.ResetPivot();
        GetMatchesAndUniques(small);
        animating = small.animating = true;
    }

    void End(PopupGlobalEventWelcome2Roulette small) => animating = small.animating = false;
}

/// <summary>Plays a tick when another slot comes to the front, but not so often that it sounds like a buzz.</summary>
public sealed class PopupGlobalEventWelcome2RouletteSound(ScrollView strip) : Component
{
    const float sound_cd = .1f;

    int last_closest_i;
    float last_sound_time;

    protected override void Enabled()
    {
        last_closest_i = strip.Index;
        strip.Scrolled += OnScroll;
    }

    protected override void Disabled() => strip.Scrolled -= OnScroll;

    void OnScroll()
    {
        if (strip.Index == last_closest_i)
            return;
        last_closest_i = strip.Index;
        if (Time.RealNow - last_sound_time <= sound_cd)
            return;
        last_sound_time = (float)Time.RealNow;
        SoundManager.instance.PlayFx("af22-wheel");
    }
}

/// <summary>Lights along the roof that glow in waves.</summary>
/// <param name="lights">The lights, from one end of the roof to the other.</param>
public sealed class RouletteLights(IReadOnlyList<Group> lights) : Component
{
    /// <summary>Waves per second.</summary>
    public float speed = 1;

    /// <summary>Number of waves along the roof.</summary>
    public float groups = 10;

    float timer;

    protected override void Step()
    {
        timer += Time.RealDelta * speed;
        for (var i = 0; i < lights.Count; i++)
            lights[i].Opacity = MathF.Cos(MathF.Tau * (timer - i / (lights.Count / groups))) * .5f + .5f;
    }

    public void SetSpeed(float value)
    {
        Tweens.Kill(this);
        speed = value;
    }

    public void AnimateSpeed(float value, float duration)
    {
        Tweens.Kill(this);
        Tweens.To(this, () => speed, now => speed = now, value, duration).InRealTime();
    }
}
