/*
 * Supplies the vocabulary of a cafe's day: dishes, the things that stand in the room, buffs and
 * the stats they act on, where guests come from, and effects. There is no logic here; the other
 * parts of EnumConfig add currencies, events and screens to the same class. Numbers follow from
 * the order of each list, so a new entry belongs at the end: one put in the middle would raise the
 * number of everything after it. StructConfig takes a guest's row from ConsumerPosition, but holds
 * the dishes he orders as text.
 */
namespace Kettlorum.Game.Core;

public static partial class EnumConfig
{
    /// <summary>All that machines take in or hand out and guests order. Some are misspelt (Coxina, Shashilk, KImbap) and stay so.</summary>
    public enum ProductId
    {
        /// <summary>
        /// None is 0, so a ProductId that was never set means no dish. Variants of a dish needn't
        /// have neighbouring numbers: Coffee is 4, but Coffee_Frozen is 29.
        /// </summary>
        None, Fruits_Frappe, Fruits_Frozen, Fruits_Smoothie, Coffee, Capuccino, Coffee_Iced, Coffee_Frappe, Pizza, Cupcake, Dough,
        Egg_Bacon, Hotcakes, Sandwich, Toast, Toast_French, Toast_French_Cream, Waffles, Waffles_Cream, Cute_Waffles, Cute_Waffles_Cream,
        Ground_Coffee, Ice, Tea, Tea_Iced, Matcha_Tea, Matcha_Tea_Iced, Matcha_Tea_Frappe, TeaPot, Coffee_Frozen, Matcha_Tea_Frozen,
        Matcha_TeaPot,
        Sakana, Sundae,
        Coco_Smothie, Coco_Frappe, Guarana, Guarana_Frozen, Guarana_Frappe, Coxina, Empanada,
        FruitsBar, SausageBar, EggsToast, FishPotato, BeanBar, Sausage, SaladBar, TeaEngland, CinamonRoll, Fish_Bean, Fish_Salad,
        /// <summary>
        /// A plate with several foods is a value of its own, not a set of flags. Combining
        /// Fish_Bean (50) and Fish_Salad (51) bitwise gives 51, which is Fish_Salad again, while
        /// Fish_Bean_Salad is 54. A new combination therefore needs its own entry.
        /// </summary>
        Sausage_Bean, Sausage_Salad, Fish_Bean_Salad, Sausage_Bean_Salad,
        Syrniki, MixedKebab, Bliny, Shashilk, Medovuja, Kebab, Cake, Kvas, KvasLatte, Prianik,
        SodaGembira, FriedRice, SatayRice, DadarGulung, Rollcream, RollcreamGembira, RollcreamCoffee, RollcreamGulung, Keplon,
        SatayChicken, PizzaInd,
        CoffeeHall, BeverageHall, IceCreamHall, BurgerHall, FriesHall, DonutsHall, HotdogsHall, Burger_Fries_Hall, Hotdogs_Fries_Hall,
        Burger_Ketchup_Hall, Fries_Ketchup_Hall, Hotdogs_Ketchup_Hall, Burger_Fries_Ketchup_Hall, Hotdogs_Fries_Ketchup_Hall,
        KetchupHall,
        CoffeeJap, DorayakiJap, OnigiriJap, RiceJap, SushiJap, TakoyakiJap, TeaJap, NoodlesJap, YakimeshiJap, SashimiJap,
        Baguette_Fra, Baguette_Ham_Fra, Baguette_Cheese_Fra, Macaron_Fra, Crepe_Fra, CremeBrulee_Fra, Ham_Cheese_Fra, Juice_Fra, Ham_Fra,
        Coffee_Fra, Cheese_Fra, Baguette_Ham_Cheese_Fra,
        Pudding_Xmas, ApplePuree_Xmas, PotatoPuree_Xmas, Turkey_Xmas, GlazedHam_Xmas, Gingerbread_Xmas, Rosca_Xmas, HotChocolate_Xmas,
        Ponche_Xmas, GlazedHam_PotatoPuree_Xmas, GlazedHam_ApplePuree_Xmas, Turkey_PotatoPuree_Xmas, Turkey_ApplePuree_Xmas,
        Pudding_ApplePuree_Xmas, RoscaDough_Xmas,
        Waffle_Val, IceCream_Val, CottonCandy_Val, CottonIceCream_Val, ChocoFresa_Val, ChocoWaffle_Val, ChocoChurro_Val, Coffee_Val,
        Cake_Val, Cupcake_Val, Churro_Val, ChocoIceCream_Val,
        Brew_Kor, Squid_Fried_Kor, Kimbap_Kor, KImbap_Fried_Kor, Octopus_Grilled_Kor, Sausage_Kor, Potato_Twister_Kor,
        /// <summary>
        /// Corn, sausage and both twisters have a second value with Raw in its name, so a check for
        /// Corn_Kor doesn't match Corn_Raw_Kor.
        /// </summary>
        Sausage_Twister_Kor, Corn_Kor, CottonCandy_Kor, TeaMilk_Kor, Brew_TeaMilk_Kor, Cake_Kor, Corn_Raw_Kor, Sausage_Raw_Kor,
        Potato_Twister_Raw_Kor, Sausage_Twister_Raw_Kor,
        Coconut_Thai, Fish_Thai, Meatballs_Thai, Rice_Thai, Mango_Thai, Tea_Thai, Mangostan_Thai, Coconut_Frappe_Thai,
        Meatballs_Grilled_Thai, Fish_Rice_Thai, Mango_Frappe_Thai, Mango_Rice_Thai, Tea_Frappe_Thai, Mangostan_Frappe_Thai,
        Rice_Fried_Thai, Coconut_Icecream_Thai, Mango_Icecream_Thai, Tea_Icecream_Thai, Mangostan_Icecream_Thai,
    }

    /// <summary>What stands in a cafe: machines, arcades to play with, its beauty spot, the wifi corner and the warranty.</summary>
    public enum SpotId
    {
        MacNone, MacBlender, MacCoffee, MacOven, MacStove, MacToaster, MacWaffle, MacKawaii_Waffle, MacCream, MacGrinder, MacMixer,
        MacIceTea, MacTeaPot, MacMatcha_TeaPot, MacGroundCoffee, MacStove_Japan, MacIceMatchaTea, MacCupcaker, MacSandwicher,
        MacStove_France,
        /// <summary>
        /// The kinds of spot are mixed from here on, so a range of numbers can't tell them apart:
        /// Wifi is 20, the first arcades 21 to 23, Warranty 24, and machines go on at 29. Mind the
        /// prefix too, because ArcadeGrinder (23) and MacGrinder (9) are different spots.
        /// </summary>
        Wifi, ArcadeJukebox, ArcadeSouvenirs, ArcadeGrinder, Warranty,
        BeautyUsa, BeautyJapan, BeautyFrance, BeautyBrazil,
        MacCoffeeBrazil, MacBlenderBrazil, MacOvenBrazil, MacFryer, MacGuarana, MacFruitsBar, MacSausageBar, MacCreamBrazil,
        BeautyEngland, MacCoffeeEngland, MacSausage, MacTeaEngland, MacOvenEngland, MacStoveEngland, MacFryerEngland, MacSaladBar,
        MacBeanBar,
        BeautyRussia, MacCoffeeRussia, MacSyrniki, MacKebab, MacBliny, MacMedovuja, MacCake, MacKvas, MacOvenRussia,
        BeautyIndonesia, MacCoffeeInd, MacBeverageInd, MacBreadShelfInd, MacCreperaInd, MacGrillInd, MacOvenInd, MacPlanchaFriaInd,
        MacWokInd,
        BeautyHalloween, MacCoffeeHall, MacBeverageHall, MacIceCreamHall, MacKetchupHall, MacBurgerHall, MacFriesHall, MacDonutsHall,
        MacHotdogsHall, ArcadePinballHall, ArcadeClawHall,
        /// <summary>
        /// These machines end in Jap, but MacStove_Japan and BeautyJapan above are spelt out, so a
        /// search by one ending misses some. The same goes for _Fra and France.
        /// </summary>
        MacCoffeeJap, MacDorayakiJap, MacWokJap, MacRiceJap, MacSushiJap, MacTakoyakiJap, MacOnigiriJap, MacTeaJap, ArcadeTaikoJap,
        ArcadeGachaJap,
        MacOven_Fra, MacCoffee_Fra, MacCrepe_Fra, MacJuice_Fra, MacFondue_Fra, MacCremeBrulee_Fra, MacMacaron_Fra, MacHam_Fra,
        ArcadePingPong_Fra, ArcadeCandy_Fra,
        MacPudding_Xmas, MacApplePuree_Xmas, MacPotatoPuree_Xmas, MacGlazedHam_Xmas, MacTurkey_Xmas, MacOven_Xmas, MacMixer_Xmas,
        MacHotChocolate_Xmas, MacPonche_Xmas, ArcadeSanta_Xmas, ArcadeTrain_Xmas, BeautyXmas,
        /// <summary>
        /// These arcades come long after the machines that go with them, and their endings differ
        /// as well: ArcadeHockey_Bra, but MacCoffeeBrazil.
        /// </summary>
        ArcadeHockey_Bra, ArcadeBasket_Bra, ArcadeFulbito_Rus, ArcadeSlots_Rus, ArcadeDance_Uk, ArcadePc_Uk, ArcadeArcade_Ind,
        ArcadeBilliards_Ind,
        MacWaffle_Val, MacIceCream_Val, MacCottonCandy_Val, MacChocolate_Val, MacCoffee_Val, MacCake_Val, MacCupcake_Val, MacChurro_Val,
        ArcadeStand_Val, ArcadeTunnel_Val, BeautyValentine,
        BeautyKorea, MacBrew_Kor, MacFryer_Kor, MacTwister_Kor, MacGrill_Kor, MacSausage_Kor, MacCottonCandy_Kor, MacKimbap_Kor,
        MacCorn_Kor, MacDispenser_Kor, MacCake_Kor, ArcadePhoto_Kor, ArcadeCat_Kor,
        BeautyThailand, MacGrill_Thai, MacCoconut_Thai, MacCookpot_Thai, MacBlender_Thai, MacRice_Thai, MacMango_Thai, MacTeapot_Thai,
        MacMangostan_Thai, MacWok_Thai, MacPlanchFria_Thai, ArcadeChair_Thai, ArcadeBed_Thai,
        /// <summary>
        /// No machine or arcade in this list has Vellmar in its name.
        /// </summary>
        BeautyVellmar,
    }

    /// <summary>What can be redecorated.</summary>
    public enum SkinId { Carpet, Floor, Wall, Desk, Door, WifiCouch, WifiCarpet, WifiTable, BeautyDeco }

    /// <summary>What buffs change. A guest waits for his dishes as long as Patience says, and to be asked as long as PrePatience does. ProductPriceExtra is the chance of a
    /// tip, CDR how soon a machine is ready again.</summary>
    public enum StatId { MoveSpeed, Patience, PrePatience, ProductPriceExtra, ComboTime, ProductionCDR, BrokenChance }

    /// <summary>What may befall a cook.</summary>
    public enum StatusId { Wet }

    /// <summary>Each player of a day has a combo of their own.</summary>
    public enum ComboId { AttendCustomer, AttendCustomer_P2 }

    /// <summary>What a cook learns. Charisma makes guests patient, Negotiation brings tips.</summary>
    public enum SkillId { None, MoveSpeed, CookSpeed, Charisma, Negotiation }

    /// <summary>Every buff. Nothing is -1, for the first cup of coffee took 0.</summary>
    public enum BuffId
    {
        /// <summary>
        /// Because None isn't 0, a BuffId that was never set reads as Coffee1. Code that means "no
        /// buff" has to assign None explicitly.
        /// </summary>
        None = -1,
        Coffee1, ProductPriceUp1, ProductPriceUp2, ProductPriceUp3, PatienceUp1, PatienceUp2, PatienceUp3, PrePatienceUp1,
        /// <summary>
        /// Wet is 15 here but 0 in StatusId, so a cast from one to the other would turn the status
        /// into Coffee1.
        /// </summary>
        PrePatienceUp2, PrePatienceUp3, MoveSpeedUp1, MoveSpeedUp2, ComboUp1, ComboUp2, PatienceDown, Wet,
        MoveSpeedFastMode, MachineCDRFastMode,
        /// <summary>
        /// Levels of a buff aren't consecutive: Coffee1 is 0 and Coffee2 is 18, so adding 1 to
        /// Coffee1 gives ProductPriceUp1.
        /// </summary>
        Coffee2, Coffee3, MoveSpeedUp3, ComboUp3,
        CookSpeedUp1, CookSpeedUp2, CookSpeedUp3, Warranty1, Warranty2,
        ProductPriceUp4, ProductPriceUp5, PatienceUp4, PatienceUp5, PrePatienceUp4, PrePatienceUp5,
        MoveSpeedUp4, MoveSpeedUp5, CookSpeedUp4, CookSpeedUp5,
        /// <summary>
        /// From level 6 to 15, each level takes five numbers in the same order. ProductPriceUp of
        /// level n is 37 + 5 * (n - 6), so level 15 starts at 82 and ends with CookSpeedUp15 at 86.
        /// </summary>
        ProductPriceUp6, PatienceUp6, PrePatienceUp6, MoveSpeedUp6, CookSpeedUp6,
        ProductPriceUp7, PatienceUp7, PrePatienceUp7, MoveSpeedUp7, CookSpeedUp7,
        ProductPriceUp8, PatienceUp8, PrePatienceUp8, MoveSpeedUp8, CookSpeedUp8,
        ProductPriceUp9, PatienceUp9, PrePatienceUp9, MoveSpeedUp9, CookSpeedUp9,
        ProductPriceUp10, PatienceUp10, PrePatienceUp10, MoveSpeedUp10, CookSpeedUp10,
        ProductPriceUp11, PatienceUp11, PrePatienceUp11, MoveSpeedUp11, CookSpeedUp11,
        ProductPriceUp12, PatienceUp12, PrePatienceUp12, MoveSpeedUp12, CookSpeedUp12,
        ProductPriceUp13, PatienceUp13, PrePatienceUp13, MoveSpeedUp13, CookSpeedUp13,
        ProductPriceUp14, PatienceUp14, PrePatienceUp14, MoveSpeedUp14, CookSpeedUp14,
        ProductPriceUp15, PatienceUp15, PrePatienceUp15, MoveSpeedUp15, CookSpeedUp15,
        /// <summary>
        /// These two take 87 and 88 and break the steps of five. Level 16 starts at 89, where the
        /// sum used for the levels above would give 87, a timed buff. From there on it's 89 + 5 *
        /// (n - 16), up to CookSpeedUp22 at 123.
        /// </summary>
        TimedMoveSpeedFastMode, TimedMachineCDRFastMode,
        ProductPriceUp16, PatienceUp16, PrePatienceUp16, MoveSpeedUp16, CookSpeedUp16,
        ProductPriceUp17, PatienceUp17, PrePatienceUp17, MoveSpeedUp17, CookSpeedUp17,
        ProductPriceUp18, PatienceUp18, PrePatienceUp18, MoveSpeedUp18, CookSpeedUp18,
        ProductPriceUp19, PatienceUp19, PrePatienceUp19, MoveSpeedUp19, CookSpeedUp19,
        ProductPriceUp20, PatienceUp20, PrePatienceUp20, MoveSpeedUp20, CookSpeedUp20,
        ProductPriceUp21, PatienceUp21, PrePatienceUp21, MoveSpeedUp21, CookSpeedUp21,
        ProductPriceUp22, PatienceUp22, PrePatienceUp22, MoveSpeedUp22, CookSpeedUp22,
    }

    /// <summary>Who sends guests in. P2 sends those of the second player.</summary>
    public enum ObjectSpawnerId { Consumer, Arcader, Cinephile, Consumer_P2 }

    /// <summary>The row of the floor on which a guest appears.</summary>
    public enum ConsumerPosition { NONE, DOWN_SPAWN, MIDDLE_SPAWN, UP_SPAWN }

    /// <summary>Effects in a day and around rewards. Waste is money that is spent, the piggy a cafe's chest, RouterHit a blow with the wrench.</summary>
    public enum EffectId
    {
        /// <summary>
        /// There is no None, so an EffectId that was never set is RouterHit.
        /// </summary>
        RouterHit, Money, MoneyCombo, MachineFix, WasteCoins, WasteGems, MachineHit, MachineBroke, UpgradePiggy, CollectPiggy, MoneyTip,
        MoneyGems, MoneySupplies, MachineFastDone, WasteTokens, EmpoweredTray, HeartsBurst, WasteNails, WasteTokensVal, GenericValue,
        /// <summary>
        /// A Waste effect can't be derived from its CurrencyId by number or by name. Coins is 0 but
        /// WasteCoins 4, and the poker game is paid with TokenMiniGameXmas, whereas its effect is
        /// WasteTokenPokerMiniGame. A new currency needs an explicit pairing.
        /// </summary>
        WasteTokensAF22, WasteStageVoucher, WasteVoucherRework, WasteTicketDecos, WasteTokenMiniGameHall, WasteTokenPokerMiniGame,
        WasteTokenMiniGame, WasteCoinsFTR,
    }

    /// <summary>Particles that only decorate.</summary>
    public enum DecorativeParticleId { Stars }
}
