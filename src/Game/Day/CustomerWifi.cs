namespace Kettlorum.Game;

/// <summary>A guest who comes for the wifi and sits down.</summary>
public partial class CustomerWifi : Customer;
