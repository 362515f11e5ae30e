System.Console.WriteLine("Kettlorum");
