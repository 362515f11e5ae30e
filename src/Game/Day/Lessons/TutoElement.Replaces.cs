namespace Kettlorum.Game.Day;

public sealed partial class TutoElement
{
    /// <summary>The name of a dish or a machine that replaces a placeholder in the text.</summary>
    /// <param name="decoy">The placeholder, as written in the text.</param>
    public sealed record ReplaceDTO(string decoy)
    {
        const string NoProduct = "None";
        const string NoSpot = "MacNone";

        public string product_string_id = "";
        public string spot_string_id = "";

        public string ProductId => product_string_id.Length > 0 ? product_string_id : NoProduct;
        public string SpotId => spot_string_id.Length > 0 ? spot_string_id : NoSpot;

        /// <summary>The translated name, or empty if the dish or the machine has none.</summary>
        internal string Name
        {
            get
            {
                var identifier =
                    ProductId != NoProduct
                        ? ProductManager.instance.GetItem(ProductId)?.name_identifier
                        : SpotManager.instance.GetItem(SpotId)?.name_identifier;
                return string.IsNullOrEmpty(identifier)
                    ? ""
                    : LocalizationManager.Capitals(LocalizationManager.instance.GetText(identifier));
            }
        }
    }
}
