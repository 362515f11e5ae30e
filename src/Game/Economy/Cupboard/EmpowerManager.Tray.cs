using static Kettlorum.Game.Economy.IngredientManager;

namespace Kettlorum.Game.Economy;

public sealed partial class EmpowerManager
{
    /// <summary>How a dish is cooked ahead, and its portions.</summary>
    public sealed class EmpowerDTO
    {
        const int MostPortions = 99;

        /// <summary>The last portion of this dish is used up.</summary>
        public static event Action<string>? onStockDepleted;

        /// <summary>Portions of this dish have been put on.</summary>
        public static event Action<string>? onCook;

        public string product = "";

        /// <summary>Dishes with the same name here share their portions. Empty for none.</summary>
        public string equivalence = "";

        /// <summary>The spices for each portion. Without any, the dish cannot be cooked ahead.</summary>
        public List<IngredientNeededDTO> ingredients = [];

        /// <summary>For each portion, before <see cref="GameConfig.CUPBOARD_COOK_PRICE_MULTI"/>.</summary>
        public CurrencySTO cook_price;

        public EmpowerStatusDTO status = new();

        public bool IsValid() => ingredients.Count > 0;

        /// <summary>More kinds of spices take longer, and are worth more.</summary>
        int Refinement => Math.Clamp(ingredients.Count, 1, 3);

        /// <summary>The price of each portion.</summary>
        public CurrencySTO CookPrice =>
            new(cook_price.currency_id, cook_price.value * GameConfig.CUPBOARD_COOK_PRICE_MULTI);

        /// <summary>Seconds for each portion.</summary>
        public int CookTime => GameConfig.CUPBOARD_COOK_TIME[Refinement];

        public int ElapsedTime => status.cook_lasttime.Elapsed;

        /// <summary>Seconds for all that is being cooked.</summary>
        public int CooldownTime => status.cook_stock * CookTime;

        public EmpowerStatusDTO.CookStatus GetStatus() =>
            status.cook_lasttime.Start < 0 ? EmpowerStatusDTO.CookStatus.Free
            : CooldownTime < ElapsedTime ? EmpowerStatusDTO.CookStatus.Ready
            : EmpowerStatusDTO.CookStatus.Busy;

        /// <summary>Seconds until it is done.</summary>
        public int GetETA() => status.cook_lasttime.Left(CooldownTime);

        /// <summary>1 when it is done. Means something only while it cooks.</summary>
        public float GetProgress() => (float)ElapsedTime / CooldownTime;

        /// <summary>How many portions there are spices and room for.</summary>
        public int GetMaxCookStock() =>
            ingredients
                .Select(static need => need.ing_dto.Stock / need.quantity)
                .Append(MostPortions - status.stock)
                .Min();

        public bool CanCook(int q) => q >= 1 && q <= GetMaxCookStock();

        /// <summary>Takes the spices and puts the portions on. False when that many cannot be cooked; then nothing has changed.</summary>
        public bool Cook(int q)
        {
            if (!CanCook(q))
                return false;
            foreach (var need in ingredients)
                need.ing_dto.SubstractStock(q * need.quantity);
            status.cook_lasttime.Begin();
            status.cook_stock = q;
            onCook.TellEach(product);
            return true;
        }

        /// <summary>Makes what is being cooked ready at once.</summary>
        public void SpeedUp() => status.cook_lasttime.Start = Moment.LongAgo;

        /// <summary>Puts away what has been cooked.</summary>
        public void Collect()
        {
            status.cook_lasttime.Start = Moment.Never;
            status.stock += status.cook_stock;
            status.cook_stock = 0;
        }

        /// <summary>Takes one portion. Gives back the coins that it adds to the price; 0 when there is none.</summary>
        public int Consume()
        {
            if (status.stock < 1 || !IsValid())
                return 0;
            status.stock--;
            if (status.stock == 0)
                onStockDepleted.TellEach(product);
            return GameConfig.COINS_PER_EMPOWER[Refinement];
        }

        internal void Init()
        {
            if (product.Length + equivalence.Length > 0)
                status = EmpowerStatusDTO.Of(equivalence.Length > 0 ? equivalence : product);
        }

        /// <summary>A copy for another player, who has no portions yet and saves none.</summary>
        public EmpowerDTO Clone() =>
            new()
            {
                product = product,
                ingredients = [.. ingredients],
                cook_price = cook_price,
            };
    }
}
