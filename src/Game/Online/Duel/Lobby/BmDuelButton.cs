namespace Kettlorum.Game.Online;

/// <summary>The button that starts a duel, with the fee on a tag.</summary>
/// <param name="text">Text ID of the button's label.</param>
public sealed class BmDuelButton(Action click, string text = "duel_play") : Component
{
    public Label txt_consume { get; private set; } = null!;
    Sprite icon = null!;

    protected override void Created()
    {
        Object
            .Box()
            .Next(new Words(text), click, icon: "duel", height: 92, width: 262)
            .Named("duel")
            .Get(out SceneObject button)
            .At(0, 0);
        button.All<Sprite>().First(static sprite => sprite.Object.Name == "duel").Object.Add<KnifeSpinner>();
        var tag = Object.Nine("price-tag", width: 90, height: 42, x: 143, y: 40).Object;
        icon = tag.Picture("ingredients", 30, -14).GetRequired<Sprite>();
        txt_consume = tag.Read("", 19, 20, 1);
        txt_consume.Object.Add(new DayFee.Tag(txt_consume, static () => VS_SaveSystem.instance.DuelFee));
        UpdateConsume();
    }

    /// <summary>Updates the icon after the player has chosen the other currency for the fee.</summary>
    public void UpdateConsume() =>
        icon.Show(Pieces.ArtOf(CurrencyIcons.Of(VS_SaveSystem.instance.DuelFee.currency_id)));
}
