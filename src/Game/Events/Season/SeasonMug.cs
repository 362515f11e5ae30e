using System.Xml.Linq;

namespace Kettlorum.Game.Events;

/// <summary>A glass mug of the season's tea, which fills up with the progress of a mission.</summary>
sealed class SeasonMug : Component
{
    const string Art = "interface/season/mug";

    /// <summary>Distance from the top of the drawing to the surface of the tea in a full mug.</summary>
    const float Brim = 44;

    /// <summary>Distance from the top of the drawing to the bottom of the tea.</summary>
    const float Bottom = 168;
    const float Width = 200;
    const float Height = 184;
    const float Size = 1.08f;
    const float RiseSeconds = .5f;

    SceneObject level = null!;
    SceneObject steam = null!;
    float share;

    protected override void Created()
    {
        var look = PopupGlobalEventWelcome.Look;
        Object.Scale = new(Size);
        Object.Add(
            new Sprite(
                Layer(
                    "glass",
                    look,
                    static (tea, _, over) =>
                    {
                        tea.Remove();
                        over.Remove();
                    }
                )
            )
        );
        level = Object.AddChild("tea");
        level.Pivot = new(.5f, 0);
        level.Position = new(0, Height / 2 - Bottom);
        level.Add<ClipGroup>();
        var tea = level.AddChild("all");
        tea.Add(
            new Sprite(
                Layer(
                    "tea",
                    look,
                    static (tea, under, over) =>
                    {
                        under.Remove();
                        over.Remove();
                    }
                )
            )
        );
        tea.Y = Bottom - Height / 2;
        Object
            .AddChild("shine")
            .Add(
                new Sprite(
                    Layer(
                        "shine",
                        look,
                        static (tea, under, _) =>
                        {
                            under.Remove();
                            tea.Remove();
                        }
                    )
                )
            );
        steam = Object.Picture("interface/season/mug-steam", 60, -14, 88);
    }

    /// <summary>
    /// Returns a picture of only some parts of the mug. The mug is drawn in layers, so that the tea can rise between
    /// its back and its front.
    /// </summary>
    /// <param name="name">The name under which the picture is cached.</param>
    /// <param name="look">The season, which has its own colour of tea.</param>
    /// <param name="removeLayers">
    /// Called with the tea, the parts that are drawn behind it, and the parts that are drawn over it. Removes those
    /// that the picture doesn't need.
    /// </param>
    static Picture Layer(
        string name,
        SeasonLook look,
        Action<XElement, IEnumerable<XElement>, IEnumerable<XElement>> removeLayers
    ) =>
        Pictures.Changed(
            Art,
            $"{name} {look.Id}",
            file =>
            {
                var tea = file.Elements().Single(static part => (string?)part.Attribute("id") == "tea");
                foreach (var part in file.Descendants())
                    if ((string?)part.Attribute("class") is "tea")
                        part.SetAttributeValue("fill", look.Tones[0]);
                    else if ((string?)part.Attribute("class") is "main")
                        part.SetAttributeValue("stroke", look.Tones[0]);
                removeLayers(tea, [.. tea.ElementsBeforeSelf()], [.. tea.ElementsAfterSelf()]);
            }
        );

    /// <param name="full">How full the mug is, from 0 to 1.</param>
    internal void Fill(float full)
    {
        Tweens.Kill(this);
        Rise(full);
        steam.Active = full >= 1;
    }

    void Rise(float to)
    {
        share = to;
        level.Size = new(Width, (Bottom - Brim) * to);
    }

    internal void DrinkUp()
    {
        steam.Active = false;
        Tweens.To(this, () => share, Rise, 0, RiseSeconds).InRealTime();
    }
}
