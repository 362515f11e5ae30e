namespace Kettlorum.Game.Shop;

/// <remarks>
/// This file lists the machines, skills and dishes that the game may point out to the player. Machines that were added
/// to the game later aren't in the list. They're never pointed out, but <see cref="CountAffordable"/> counts them.
/// </remarks>
public sealed partial class ShopManager
{
    readonly IReadOnlyList<string> l_upgrades = List(
        """
        MacCoffee_Usa MacFryer_Usa MacStove_Usa MacWingsRack_Usa MacOven_Usa MacBlender_Usa MacRibsRack_Usa MacBerriesRack_Usa MacCream_Usa
        MacWaffle_Usa MacEggsRack_Usa MacCoffee_Brazil MacFryer_Brazil MacPapayaRack_Brazil MacPineappleRack_Brazil MacBlender_Brazil
        MacCheese_Brazil MacCoconutRack_Brazil MacMeatBar_Brazil MacOven_Brazil MacSausageBar_Brazil MacEggsBar_Brazil MacBeansBar_Brazil
        MacCoffeeEngland MacStoveEngland MacFryerEngland MacBeanBar MacSausage MacSaladBar MacTeaEngland MacOvenEngland MacCoffeeRussia
        MacSyrniki MacKebab MacBliny MacMedovuja MacCake MacKvas MacOvenRussia MacCoffeeInd MacWokInd MacGrillInd MacPlanchaFriaInd
        MacBeverageInd MacCreperaInd MacBreadShelfInd MacOvenInd MacCoffeeHall MacBurgerHall MacBeverageHall MacFriesHall MacDonutsHall
        MacKetchupHall MacHotdogsHall MacIceCreamHall MacCoffeeJap MacDorayakiJap MacWokJap MacRiceJap MacSushiJap MacTakoyakiJap
        MacOnigiriJap MacTeaJap MacCoffee_Fra MacOven_Fra MacHam_Fra MacCrepe_Fra MacFondue_Fra MacCremeBrulee_Fra MacMacaron_Fra
        MacJuice_Fra MacHotChocolate_Xmas MacPudding_Xmas MacTurkey_Xmas MacApplePuree_Xmas MacOven_Xmas MacMixer_Xmas MacPotatoPuree_Xmas
        MacPonche_Xmas MacGlazedHam_Xmas MacCoffee_Val MacChurro_Val MacCottonCandy_Val MacIceCream_Val MacChocolate_Val MacWaffle_Val
        MacCupcake_Val MacCake_Val MacBrew_Kor MacFryer_Kor MacTwister_Kor MacGrill_Kor MacSausage_Kor MacCottonCandy_Kor MacKimbap_Kor
        MacCorn_Kor MacDispenser_Kor MacCake_Kor MacGrill_Thai MacCoconut_Thai MacCookpot_Thai MacBlender_Thai MacRice_Thai MacMango_Thai
        MacTeapot_Thai MacMangostan_Thai MacWok_Thai MacPlanchFria_Thai MacBeansBar_Vegan MacBerriesBar_Vegan MacQuinoaBar_Vegan
        MacSaladBar_Vegan MacTofuBar_Vegan MacGrill_Vegan MacFryer_Vegan MacMixer_Vegan MacOven_Vegan MacExtractor_Vegan MacDispenser_Vegan
        ArcadeJukebox ArcadeGrinder ArcadeSouvenirs ArcadePinballHall ArcadeClawHall ArcadeTaikoJap ArcadeGachaJap ArcadeCandy_Fra
        ArcadePingPong_Fra ArcadeHockey_Bra ArcadeBasket_Bra ArcadeFulbito_Rus ArcadeSlots_Rus ArcadeDance_Uk ArcadePc_Uk ArcadeArcade_Ind
        ArcadeBilliards_Ind ArcadeSanta_Xmas ArcadeTrain_Xmas ArcadeStand_Val ArcadeTunnel_Val ArcadePhoto_Kor ArcadeCat_Kor
        ArcadeChair_Thai ArcadeBed_Thai ArcadeStand_Vegan ArcadeScooter_Vegan Wifi Warranty
        """
    );

    static readonly IReadOnlyList<string> l_skills = [.. Enum.GetNames<SkillId>().Skip(1)];

    readonly IReadOnlyList<string> l_products = List(
        """
        Coffee Fruits_Smoothie Hotcakes Sakana Egg_Bacon Coffee_Frozen Sundae Fruits_Frappe Capuccino Coffee_Frappe Toast Waffles
        Cute_Waffles Tea_Iced Matcha_Tea_Iced Matcha_Tea_Frozen Matcha_Tea_Frappe Pizza Cupcake
        """
    );

    public IReadOnlyList<string> Upgrades => l_upgrades;
    public static IReadOnlyList<string> Skills => l_skills;
    public IReadOnlyList<string> Products => l_products;

    static string[] List(string ids) => ids.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
