/*
 * Registers pages that show puppets side by side, to compare their clothes, moods, dishes and
 * motions. The constructor only stores build functions, and a scene appears when one of them runs.
 * Most call Crowd, which places each puppet with Put and then passes it with its index to a
 * function that dresses or poses it. Walk places its four puppets itself.
 */
namespace Kettlorum.Game.PictureBook;

/// <summary>Shows all characters in all their animations, clothes and moods.</summary>
sealed class PuppetPages : Pages
{
    static readonly string[] Moods =
    [
        "delighted",
        "happy",
        "neutral",
        "annoyed",
        "furious",
        "sad",
        "tired",
        "wow",
        "oops",
        "chew",
        "yawn",
    ];

    public PuppetPages()
    {
        Page("puppets-suits", root => Crowd(root, 18, Suits));
        Page(
            "puppets-suits-back",
            root =>
                Crowd(
                    root,
                    18,
                    static (puppet, i) =>
                    {
                        Suits(puppet, i);
                        puppet.IsBack = true;
                    }
                )
        );
        // The index picks everything: its parity the cook, its half hair or hat, and each pair
        // shares a number from 01 to 08. For i = 17 the result is girl-hat-01 with girl-skin-03.
        Page(
            "puppets-hair-and-hats",
            root =>
                Crowd(
                    root,
                    32,
                    static (puppet, i) =>
                        puppet.Wear(
                            $"{Cook(i)}-{(i < 16 ? "hair" : "hat")}-{i / 2 % 8 + 1:00}",
                            $"{Cook(i)}-skin-{i % 5 + 1:00}"
                        )
                )
        );
        // A row holds 12 puppets, so the second row shows the backs.
        Page("puppets-guests", root => Crowd(root, 24, static (puppet, i) => puppet.IsBack = i >= 12, Guests));
        Page("puppets-moods", root => Crowd(root, 2 * Moods.Length, static (puppet, i) => puppet.Mood = Moods[i / 2]));
        Page("puppets-hands", root => Crowd(root, 16, Hands));
        Page(
            "puppets-motions",
            root =>
                Crowd(
                    root,
                    Puppets.Motions.Count,
                    static (puppet, i) => Hold(puppet, Puppets.Motions.ElementAt(i)),
                    static i => i % 3 == 2 ? Guests(i) : Cook(i)
                )
        );
        Page("puppets-walking", Walk, seconds: 1.5f);
        Page(
            "puppets-rush-hour",
            root =>
                Crowd(
                    root,
                    40,
                    static (puppet, i) => puppet.Play(i % 2 == 0 ? "carry-two-walk" : "wait-happy", i / 40f),
                    Guests
                ),
            seconds: .5f
        );
    }

    static readonly Vector2 Mirrored = new(-1, 1);

    static string Cook(int i) => i % 2 == 0 ? "boy" : "girl";

    /// <summary>
    /// Skips the first four people and starts over after the last. There must be more than four, as
    /// the remainder would divide by zero with exactly four.
    /// </summary>
    static string Guests(int i) => Puppets.People.ElementAt(4 + i % (Puppets.People.Count - 4)).Name;

    static void Suits(Puppet puppet, int i) => puppet.Wear($"{Cook(i)}-suit-{i / 2:00}", $"{Cook(i)}-hat-{i / 2:00}");

    static void Hold(Puppet puppet, Motion motion)
    {
        if (motion.Name.Contains("carry") || motion.Name is "eat" or "drink")
            puppet.NearDish = Pictures.Get("food/coffee");
        if (motion.Name.Contains("two"))
            puppet.FarDish = Pictures.Get("food/taco");
        // The start is passed as a fraction of the motion's length, and a motion of zero seconds
        // gets 0 to avoid dividing by zero.
        puppet.Play(motion.Name, motion.Seconds == 0 ? 0 : motion.Still / motion.Seconds);
    }

    /// <summary>
    /// Sixteen puppets cover both cooks, one or two dishes, front or back, and standing or walking.
    /// For i = 6 that is the boy from behind with two dishes, standing, started at 6 / 16 = .375.
    /// </summary>
    static void Hands(Puppet puppet, int i)
    {
        puppet.NearDish = Pictures.Get("food/burger");
        if (i % 4 > 1)
            puppet.FarDish = Pictures.Get("food/juice");
        puppet.Play((i % 4 > 1 ? "carry-two" : "carry-one") + (i < 8 ? "" : "-walk"), i / 16f);
        if (i / 2 % 4 > 1)
        {
            puppet.IsBack = true;
            puppet.Object.Scale = Mirrored;
        }
    }

    /// <summary>
    /// Shows a character who walks in each of the four directions. The foot that is on the floor must not slide.
    /// </summary>
    static void Walk(SceneObject root)
    {
        root.Add(new Fill(Color.Hex("#FFE8BF")));
        foreach (var (x, y) in new[] { (1, -1), (1, 1), (-1, 1), (-1, -1) })
        {
            var slant = new Vector2(x * .875f, y * .5f);
            var puppet = Put(root, "boy", slant * 40);
            puppet.IsBack = y > 0;
            if (x != -y)
                puppet.Object.Scale = Mirrored;
            puppet.Play("walk");
            // Distance and time both contain the 3, so the speed stays at about GroundSpeed, as
            // slant is about 1 long. Any easing but linear would make the feet slide.
            puppet.Object.MoveBy(slant * Puppets.Motion("walk").GroundSpeed * 3, 3).WithEase(Ease.Linear);
        }
    }

    static void Crowd(SceneObject root, int count, Action<Puppet, int> prepare, Func<int, string>? getName = null)
    {
        const int Columns = 12;
        root.Add(new Fill(Color.Hex("#FFE8BF")));
        for (var i = 0; i < count; i++)
        {
            // The columns are centred, from -517 to 11 * 94 - 517 = 517. Integer division gives
            // the row, so i = 13 stands at (-423, 18).
            var puppet = Put(root, (getName ?? Cook)(i), new(i % Columns * 94 - 517, 170 - i / Columns * 152));
            prepare(puppet, i);
        }
    }

    static Puppet Put(SceneObject root, string name, Vector2 at)
    {
        var child = root.AddChild(name);
        child.Position = at;
        return child.Add(new Puppet(name));
    }
}
