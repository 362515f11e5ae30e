using System.Numerics;
using System.Text;

namespace Kettlorum.Tests.Engine;

public class PuppetTests : Stage
{
    /// <summary>Records what is drawn, and where.</summary>
    class RecordingPainter : Painter
    {
        public readonly Dictionary<string, Matrix3x2> drawn = [];

        public override void Draw(Picture picture, in Matrix3x2 place, Vector2 size, Vector2 pivot, in Ink ink) =>
            drawn[picture.Name] = place;
    }

    static Puppet AddPuppet(string person) => SceneObject.Build<Puppet>(person, root => root.Add(new Puppet(person)));

    static Dictionary<string, Matrix3x2> DrawPictures()
    {
        var painter = new RecordingPainter();
        painter.Draw(DrawOrder.Flatten());
        return painter.drawn;
    }

    [Theory]
    [InlineData("walk", false)]
    [InlineData("walk", true)]
    [InlineData("sprint", false)]
    [InlineData("stomp", false)]
    public void Planted_foot_stays_in_place_while_its_person_walks(string name, bool back)
    {
        var motion = Puppets.Motion(name);
        var rig = back ? Puppets.Back : Puppets.Front;
        var pose = new Pose();
        Vector2? previousFoot = null;
        var stillSteps = 0;
        var steps = 0;
        for (var time = 0.0; time < motion.Seconds; time += .01)
        {
            pose.Take(Puppets.Person("boy"), rig, motion, time);
            var walked = new Vector2(.875f, .5f) * (float)(motion.GroundSpeed * time) * (back ? -1 : 1);
            var foot = pose[rig["shoe-near"]].Translation + walked;
            if (previousFoot is { } before && Vector2.Distance(before, foot) < .1f)
                stillSteps++;
            previousFoot = foot;
            steps++;
        }
        Assert.InRange((float)stillSteps / steps, .2f, .7f);
    }

    [Fact]
    public void Animator_controls_a_puppet_whose_steps_are_reported_even_without_a_window()
    {
        var cook = AddPuppet("boy");
        var events = new List<string>();
        cook.Happened += events.Add;
        var animator = cook.Object.Add(
            new Animator(
                new Controller("cook")
                    .State("stop", Puppets.Motion("stop"))
                    .When("isWalk")
                    .To("walk")
                    .State("walk", Puppets.Motion("walk"), speedBy: "walkSpeed")
                    .Unless("isWalk")
                    .To("stop")
            )
        );
        Play(1);
        Assert.Empty(events);
        animator.Set("isWalk", true);
        animator.Set("walkSpeed", 2);
        Play(.56f);
        Assert.Equal(["step", "step", "step", "step"], events);
    }

    [Fact]
    public void Hand_does_not_jump_when_one_animation_follows_another()
    {
        var cook = AddPuppet("boy");
        cook.Play("cheer-1");
        Play(.3f);
        var hand = cook.PointOf("hand-near");
        cook.Play("stop");
        var farthest = 0f;
        for (var frame = 0; frame < 12; frame++)
        {
            farthest = Math.Max(farthest, Vector2.Distance(hand, cook.PointOf("hand-near")));
            hand = cook.PointOf("hand-near");
            Frame();
        }
        Assert.InRange(farthest, 1, 20); // Without a transition, the hand would jump by 70.
    }

    [Fact]
    public void Later_clothes_cover_earlier_ones_at_once()
    {
        var cook = AddPuppet("boy");
        cook.Wear("boy-hair-07");
        Frame();
        Assert.Contains("people/hair-knot#top", DrawPictures().Keys);

        cook.Wear("boy-hat-01", "acc-shades");
        Assert.Contains("people/hat-lid#hat", DrawPictures().Keys);
        Assert.DoesNotContain("people/hair-knot#top", DrawPictures().Keys); // The hat hides the knot.
        cook.Mood = "furious";
        Assert.Contains("people/face-furious#mouth", DrawPictures().Keys);
    }

    [Fact]
    public void Puppets_in_different_clothes_share_the_pictures_that_look_the_same()
    {
        const string Colours = "shirt:#F0564A trousers:#4F86C6";
        Assert.Same(Pictures.Part("people/base", "blink"), Pictures.Part("people/base", "blink", Colours));
        Assert.Same(
            Pictures.Part("people/base", "upper", "shirt:#F0564A"),
            Pictures.Part("people/base", "upper", Colours)
        );
        Assert.NotSame(Pictures.Part("people/base", "upper"), Pictures.Part("people/base", "upper", Colours));
    }

    [Fact]
    public void Changed_art_files_apply_at_once_to_puppets_that_already_exist()
    {
        var cook = AddPuppet("boy");
        cook.Wear("boy-suit-01");
        cook.Hold("stop", 0);
        Frame();
        var hand = cook.PointOf("hand-near");
        try
        {
            using var animations = new ChangedContent();
            animations.Change("art/people/motion.xml", Replace("upper-near=\"15\"", "upper-near=\"120\""));
            Assert.Contains("people/motion.xml", Puppets.ReloadChanged());
            Assert.True(Vector2.Distance(hand, cook.PointOf("hand-near")) > 20);

            using var clothes = new ChangedContent();
            clothes.Change("art/people/wardrobe.xml", Replace("suit-apron", "suit-beach"));
            Assert.Contains("people/wardrobe.xml", Puppets.ReloadChanged());
            Assert.Contains("people/suit-beach#torso", DrawPictures().Keys);

            using var halfWritten = new ChangedContent();
            halfWritten.Change("art/people/rig.xml", static file => file[..^20]);
            Assert.DoesNotContain("people/rig.xml", Puppets.ReloadChanged());
            Assert.Contains("people/suit-beach#torso", DrawPictures().Keys);
        }
        finally
        {
            Puppets.ReloadChanged();
        }
        Assert.Equal(hand, cook.PointOf("hand-near"));
    }

    static Func<byte[], byte[]> Replace(string old, string with) =>
        file => Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(file).Replace(old, with));

    [Fact]
    public void Forty_moving_puppets_leave_no_garbage()
    {
        foreach (var person in Puppets.People.Concat(Puppets.People).Concat(Puppets.People).Take(40))
            AddPuppet(person.Name).Play("carry-two-walk");
        var painter = new RecordingPainter();
        LeavesNoGarbage(() =>
        {
            for (var i = 0; i < 60; i++)
            {
                Frame();
                painter.Draw(DrawOrder.Flatten());
            }
        });
    }

    [Fact]
    public void Every_animation_has_all_pictures_for_every_person()
    {
        foreach (var person in Puppets.People)
        {
            var puppet = AddPuppet(person.Name);
            foreach (var motion in Puppets.Motions)
            {
                puppet.Play(motion.Name);
                for (var time = 0f; time <= motion.Seconds; time += .1f)
                {
                    Frame(.1f);
                    DrawPictures();
                }
            }
            puppet.Object.Destroy();
        }
    }
}
