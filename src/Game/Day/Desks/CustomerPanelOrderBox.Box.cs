namespace Kettlorum.Game.Day;

public sealed partial class CustomerPanelOrderBox
{
    /// <summary>One dish in an order bubble.</summary>
    public sealed class Box
    {
        const float HideSeconds = .5f;
        const float ShowSeconds = .25f;

        /// <summary>The tick that appears once the dish has been served.</summary>
        public required SceneObject check;

        /// <summary>
        /// The star that is shown while the player has portions of the dish that were prepared with spices.
        /// </summary>
        public required SceneObject star;

        public required Sprite ico_product;

        /// <summary>Shown in place of a dish that the guest has forgotten.</summary>
        public required SceneObject ico_hide;

        /// <summary>The id of the product. Empty until the first order.</summary>
        public string order = "";

        /// <summary>
        /// The portions of this dish that the player has prepared with spices. Null if the dish can't be prepared in
        /// advance.
        /// </summary>
        EmpowerManager.EmpowerDTO? portions;

        internal static Box Build(SceneObject root)
        {
            var dish = root.AddChild("picture");
            dish.Size = new(40);
            var hidden = root.AddChild("hidden");
            hidden.Display($"?", 30);
            return new()
            {
                ico_product = dish.Add(new Sprite(Pictures.Plain)),
                ico_hide = hidden,
                star = root.Picture("icon/star", 16, -11, 12),
                check = root.Picture("interface/kit/check", 20, 8, -8),
            };
        }

        public void Init(string order, OmniPlayer omniPlayer)
        {
            this.order = order;
            var product = omniPlayer.GetProduct(order);
            if (ProductLooks.Of(product) is { } look)
                ico_product.Picture = look.GetSprite(omniPlayer);
            else
                Log.Error($"No sprite for product '{order}', so a guest's order can't show it.");
            check.Active = false;
            Stop();
            portions = product?.empower;
            star.Active = portions?.status.stock > 0;
            if (star.Active)
                EmpowerManager.EmpowerDTO.onStockDepleted += OnStockDepleted;
            Show();
        }

        /// <summary>
        /// Marks the dish as served, with a tick. Returns false if this is a different dish, or if it has been served
        /// already.
        /// </summary>
        public bool CheckOrder(string checkedProd)
        {
            if (checkedProd != order || check.Active)
                return false;
            check.Active = true;
            check.Bump();
            Show();
            return true;
        }

        /// <summary>
        /// Hides the dish when the guest forgets it, or shows it again. Dishes that have been served stay visible.
        /// </summary>
        public void Switch(bool isHidden)
        {
            if (check.Active)
                return;
            var seconds = isHidden ? HideSeconds : ShowSeconds;
            ico_product.Object.FadeTo(isHidden ? 0 : 1, seconds);
            star.FadeTo(isHidden ? 0 : 1, seconds);
            ico_hide.FadeTo(isHidden ? 1 : 0, seconds);
        }

        public void Show()
        {
            ico_product.Object.FadeTo(1, 0);
            star.FadeTo(1, 0);
            ico_hide.FadeTo(0, 0);
        }

        /// <summary>
        /// Called when the spiced portions of any dish run out. That can also be a rival's dish, or one that shares
        /// its portions with this dish, so this checks the stock of this dish instead of the id.
        /// </summary>
        void OnStockDepleted(string depletedProd)
        {
            if (portions?.status.stock > 0)
                return;
            Stop();
            star.Active = false;
        }

        public void Stop() => EmpowerManager.EmpowerDTO.onStockDepleted -= OnStockDepleted;
    }
}
