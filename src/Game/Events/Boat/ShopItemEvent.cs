namespace Kettlorum.Game;

/// <summary>One thing on the boat: on its crate, or worn by somebody. Its price is grey until it comes, and a tick when the player has it.</summary>
public sealed class ShopItemEvent(ShopEvent shop, EventPurchaseManager.ItemDTO it) : Component
{
    const float Deck = -22, NameY = -73, PriceY = -149, SuitHeight = 212;

    /// <summary>What stands below it. Built anew when it is bought.</summary>
    SceneObject? sign;

    protected override void Created()
    {
        var show = Object.Child("show");
        if (it.Outfit is { } suit)
        {
            show.Y = Deck + SuitHeight / 2;
            OutfitPicture.Build(show.Child("somebody"), suit, SuitHeight);
        }
        else
        {
            show.Y = Deck + 38;
            show.Picture("interface/prize/crate", 84);
            show.Picture($"interface/{it.icon_id}", 74, 0, 66);
            show.Display($"{it.Amount}", 18, 34, 40);
        }
        var name = Object.Read(Name, 16, 0, NameY);
        (name.Tint, name.MostWidth, name.Shrinks) = (Palette.Paper, 116, true);
        Object.Add<Button>().Clicked += OnClick;
        Refresh();
    }

    Words Name => new(it.loc_title, ("[0]", ShopEvent.TokenName));

    public void Refresh()
    {
        sign?.Destroy();
        sign = Object.Child("sign");
        sign.Y = PriceY;
        if (it.IsOwned)
        {
            sign.Box().Picture(Pieces.Kit + "check", 40).At(-34, 0).Display("season_pass_owned", 20).At(20, 0);
            return;
        }
        sign.Box().Button($"{it.price.value}", OnClick, icon: SeasonLook.Token, height: 52, width: 116).Named("price").Keep(out Button button);
        button.Interactable = !it.IsLocked;
        if (it.IsLocked) sign.Picture(Pieces.Kit + "lock", 34, 50, 24);
    }

    void OnClick()
    {
        if (it.IsOwned || !PopupManager.instance.TryClick()) return;
        SoundManager.instance.PlayFx("ui-click");
        if (it.IsLocked) LoadingManager.instance.ShowToast("macxmas20_obtainable_2021outfit", 2.5f);
        else PopupManager.instance.ShowPopup(PopupId.ItemDescription, popup => popup?.Need<PopupItemDescription>().SetData(
            it.pid, Pictures.Get($"interface/{it.icon_id}"), it.loc_title, dynamic_title: true, [new(it.loc_title, ShopEvent.TokenName.ToString())], it.loc_description ?? [], locked: false, it.price,
            _ => shop.Purchase(it, sign?.Below<Label>())));
    }
}
