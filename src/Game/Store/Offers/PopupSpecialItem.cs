namespace Kettlorum.Game;

/// <summary>A window for one thing that is no basket.</summary>
public abstract class PopupSpecialItem : PopupOffer
{
    /// <summary>Null until it is filled.</summary>
    private protected PurchaseManager.SpecialItemDTO? Item { get; private set; }

    /// <summary>Why it is cheap just now. Null for no special reason.</summary>
    private protected FlashDealManager.FlashDealDTO? Deal { get; private set; }

    public void SetData(PurchaseManager.SpecialItemDTO item_data, FlashDealManager.FlashDealDTO? d) => (Item, Deal) = (item_data, d);

    /// <summary>What it usually costs, and how much less that is now. Nothing where it is always the same.</summary>
    private protected void Discount(SceneObject room, float x, float y)
    {
        if (Item is not { offer: > 0 } item) return;
        room.Read($"{new Words("regular_price")} {item.OldPriceStamp}", 17, x, y);
        room.Nine("badge", 84, 32, x + 130, y).Object.Display($"{Percent(item.offer)} {new Words("txt_off")}", 15);
    }

    private protected override void Bought() => FlashDealManager.instance.ConsumeDeal(Deal);
}

/// <summary>Three espressos at once: all skills are at their best for a day.</summary>
public sealed class PopupOfferBoostSkills : PopupSpecialItem
{
    protected override void Fill()
    {
        if (Item is not { } item) return;
        Window(new Words("product_boostskills"), products: item).Piece("room", 0, 0, room =>
        {
            Shelf(room, 812);
            EspressoCup.Serve(room);
            foreach (var (i, skill) in SkillManager.instance.items.Index()) Skill(room, skill, 110 - i * 46);
            var cap = SkillManager.instance.offer_boost_skills_cap;
            room.Read(cap < 0 ? new Words("boost_caption") : new Words("boost_caption_capped", ("[0]", $"{cap}")), 18, 130, -82);
            Discount(room, 70, 150);
        }).At(0, 0);
    }

    /// <summary>As it is, and as it would be.</summary>
    static void Skill(SceneObject room, SkillDTO skill, float y)
    {
        const float Width = 126;
        var (level, last) = (skill.GetLevel(StageId.None), skill.levels.Count - 1);
        var best = Math.Min(SkillManager.instance.offer_boost_skills_cap is >= 0 and var cap ? level + cap : last, last);
        room.Picture(ShopItemSkill.IconOf(skill.Id), 38, -48, y);
        room.Read(new(skill.Title), 19, -20, y, align: 0);
        var place = room.Child("bar");
        place.Position = new(230, y);
        var bar = place.Add(new Bar(place, BarKind.Butter, Width, 30, showsGain: true) { Share = (float)level / last });
        bar.Gain = (float)(best - level) / last;
        room.Display($"+{best - level}", 19, 320, y);
    }
}
