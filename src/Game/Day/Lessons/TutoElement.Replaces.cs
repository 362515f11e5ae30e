namespace Kettlorum.Game.Day;

public sealed partial class TutoElement
{
    /// <summary>The name of a dish or a machine, in place of a gap in the text.</summary>
    /// <param name="decoy">The gap, as the text has it.</param>
    public sealed record ReplaceDTO(string decoy)
    {
        const string NoProduct = "None";
        const string NoSpot = "MacNone";

        public string product_string_id = "";
        public string spot_string_id = "";

        public string ProductId => product_string_id.Length > 0 ? product_string_id : NoProduct;
        public string SpotId => spot_string_id.Length > 0 ? spot_string_id : NoSpot;

        /// <summary>Empty when nobody has put a name to it.</summary>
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
