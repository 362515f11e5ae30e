namespace Kettlorum.Game.Online;

/// <summary>Screenshots for the developers' picture book: the faces of the simulated neighbours.</summary>
sealed class OnlinePages : Pages
{
    const int Columns = 8;
    const int Shown = 40;

    public OnlinePages() => Page("portraits", ShowNeighbours, play: static game => game.Play(.2f * Shown));

    /// <summary>Shows every tenth neighbour with their name, in all kinds of frames.</summary>
    static void ShowNeighbours()
    {
        Managers.Build();
        SceneObject.Build(
            "portraits",
            static root =>
            {
                root.Add(new Fill(Color.Hex("#FFE8BF")));
                foreach (var (i, cook) in Neighbours.All.Where(static cook => cook.Id % 10 == 3).Take(Shown).Index())
                {
                    var at = new Vector2(i % Columns * 130 - 455, 250 - i / Columns * 122);
                    root.AddChild(cook.Name, Portrait.Of((Frame)(i % 4), cook.CreateOutfit().Serialize()), at);
                    new Box(root).Text("").Get(out Label? name).At(at.X, at.Y - 60);
                    name.Text = cook.Name;
                }
            }
        );
    }
}
