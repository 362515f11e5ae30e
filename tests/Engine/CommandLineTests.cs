using System.Diagnostics;

namespace Kettlorum.Tests.Engine;

public class CommandLineTests
{
    [Theory]
    [InlineData("--help", 0, "--language de")]
    [InlineData("-h", 0, "--language de")]
    [InlineData("OUT --speed 3", 2, "Unknown option '--speed'.")]
    [InlineData("OUT --size --language de", 2, "The value of '--size' is missing.")]
    [InlineData("OUT none --compare \"\"", 2, "The value of '--compare' is missing.")]
    [InlineData("OUT --measure many", 2, "'many' isn't a whole number above 0.")]
    [InlineData("OUT none --language xx", 2, "There are no texts in the language 'xx'.")]
    [InlineData("--language de", 2, "OUT is missing.")]
    public async Task Program_explains_its_arguments_when_asked_or_when_one_is_wrong(
        string line,
        int code,
        string ending
    )
    {
        using var program = Process.Start(
            new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "PictureBook"), line)
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        var output = program.StandardOutput.ReadToEndAsync();
        var errors = program.StandardError.ReadToEndAsync();
        await program.WaitForExitAsync();

        Assert.Equal(code, program.ExitCode);
        var (written, empty) = code == 0 ? (await output, await errors) : (await errors, await output);
        Assert.Contains("Usage: PictureBook OUT", written);
        Assert.EndsWith(ending, written.TrimEnd());
        Assert.Empty(empty);
    }
}
