using static Kettlorum.Game.Economy.IngredientManager;

namespace Kettlorum.Game.Economy;

public sealed partial class EmpowerManager
{
    /// <summary>What it takes to cook a dish ahead, and how many portions there are.</summary>
    public sealed class EmpowerDTO
    {
        const int MaxPortions = 99;

        /// <summary>Raised with the id of a dish when the last portion that was cooked ahead has been used.</summary>
        public static event Action<string>? onStockDepleted;

        /// <summary>Raised with the id of a dish when the player starts to cook portions of it.</summary>
        public static event Action<string>? onCook;

        public string product = "";

        /// <summary>Dishes with the same value share their portions. Empty if the dish doesn't share any.</summary>
        public string equivalence = "";

        /// <summary>The spices that each portion needs. If there are none, the dish can't be cooked ahead.</summary>
        public List<IngredientNeededDTO> ingredients = [];

        /// <summary>
        /// The price of each portion, before it's multiplied by <see cref="GameConfig.CUPBOARD_COOK_PRICE_MULTI"/>.
        /// </summary>
        public CurrencySTO cook_price;

        public EmpowerStatusDTO status = new();

        public bool IsValid() => ingredients.Count > 0;

        /// <summary>
        /// How many kinds of spices the dish needs, at most 3. A dish with more kinds takes longer to cook, and guests
        /// pay a higher price for it.
        /// </summary>
        int SpiceKinds => Math.Clamp(ingredients.Count, 1, 3);

        /// <summary>The price of each portion.</summary>
        public CurrencySTO CookPrice =>
            new(cook_price.currency_id, cook_price.value * GameConfig.CUPBOARD_COOK_PRICE_MULTI);

        /// <summary>The cooking time of one portion, in seconds.</summary>
        public int CookTime => GameConfig.CUPBOARD_COOK_TIME[SpiceKinds];

        public int ElapsedTime => status.cook_lasttime.Elapsed;

        /// <summary>The cooking time of all portions on the stove together, in seconds.</summary>
        public int CooldownTime => status.cook_stock * CookTime;

        public EmpowerStatusDTO.CookStatus GetStatus() =>
            status.cook_lasttime.Start < 0 ? EmpowerStatusDTO.CookStatus.Free
            : CooldownTime < ElapsedTime ? EmpowerStatusDTO.CookStatus.Ready
            : EmpowerStatusDTO.CookStatus.Busy;

        /// <summary>Returns the seconds until the portions on the stove are ready.</summary>
        public int GetETA() => status.cook_lasttime.SecondsLeft(CooldownTime);

        /// <summary>
        /// Returns the fraction of the cooking time that has passed. It's meaningless while nothing is being cooked.
        /// </summary>
        public float GetProgress() => (float)ElapsedTime / CooldownTime;

        /// <summary>Returns the highest number of portions for which there are enough spices and enough room.</summary>
        public int GetMaxCookStock() =>
            ingredients
                .Select(static spice => spice.ing_dto.Stock / spice.quantity)
                .Append(MaxPortions - status.stock)
                .Min();

        public bool CanCook(int q) => q >= 1 && q <= GetMaxCookStock();

        /// <summary>
        /// Uses up the spices, and starts to cook the portions. If it isn't possible to cook that many, it returns
        /// false and changes nothing.
        /// </summary>
        public bool Cook(int q)
        {
            if (!CanCook(q))
                return false;
            foreach (var spice in ingredients)
                spice.ing_dto.SubstractStock(q * spice.quantity);
            status.cook_lasttime.SetToNow();
            status.cook_stock = q;
            onCook.Raise(product);
            return true;
        }

        /// <summary>Finishes the portions on the stove immediately.</summary>
        public void SpeedUp() => status.cook_lasttime.Start = Moment.LongAgo;

        /// <summary>Puts the portions on the stove into the cupboard.</summary>
        public void Collect()
        {
            status.cook_lasttime.Start = Moment.Never;
            status.stock += status.cook_stock;
            status.cook_stock = 0;
        }

        /// <summary>
        /// Uses up a portion. Returns the coins that it adds to the price of the dish, or 0 if there are no portions.
        /// </summary>
        public int Consume()
        {
            if (status.stock < 1 || !IsValid())
                return 0;
            status.stock--;
            if (status.stock == 0)
                onStockDepleted.Raise(product);
            return GameConfig.COINS_PER_EMPOWER[SpiceKinds];
        }

        internal void Init()
        {
            if (product.Length + equivalence.Length > 0)
                status = EmpowerStatusDTO.Of(equivalence.Length > 0 ? equivalence : product);
        }

        /// <summary>
        /// Returns a copy for another player, such as a rival in a duel. It has no portions yet, and isn't saved.
        /// </summary>
        public EmpowerDTO Clone() =>
            new()
            {
                product = product,
                ingredients = [.. ingredients],
                cook_price = cook_price,
            };
    }
}
