// Players of every skill run a cafe for forty days without a window, and earn it in those before. A table tells how each day went.
//
//   dotnet run -c Release --project tools/Rehearsal -- STAGE [days] [luck] [skill...]
//
// Ends with an error when a beginner loses a day or cannot pay for his next cafe, when an excellent cook misses a star, or when a day is won
// by doing nothing. With another number for luck, other guests come.

using Kettlorum.Tools;

if (args is [Company.CareerCommand, var stage, var days, var seed, var name])
{
    Company.Perform(new(CookSkill.All.Single(skill => skill.Name == name), int.Parse(seed)), Enum.Parse<StageId>(stage), int.Parse(days));
    return 0;
}
if (args.Length == 0 || !Enum.TryParse<StageId>(args[0], out var cafe))
{
    Console.Error.WriteLine($"Rehearsal STAGE [days] [luck] [{string.Join('|', CookSkill.All.Select(static skill => skill.Name))}...]");
    return 2;
}
const int allDays = 40;
var skills = CookSkill.All.Where(skill => args.Contains(skill.Name)).ToList();
var reports = Company.Play(cafe, Number(1, allDays), Number(2, 0), skills.Count > 0 ? skills : CookSkill.All);
return Table.Print(reports) ? 0 : 1;

int Number(int at, int otherwise) => at < args.Length && int.TryParse(args[at], out var number) ? number : otherwise;
