/*
 * Collects the known text ids once per compilation, then inspects conversions from string to
 * Words. Each such string is split into the values it could take, so a conditional or switch
 * expression is judged by its branches. One non-literal value makes the whole expression unclear;
 * otherwise each literal is looked up among the ids.
 */
using System;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Kettlorum.Tools;

/// <summary>
/// Checks strings that are converted to the type Words. Only literals are allowed, and each must be the id of an
/// existing text. With any other string, it's unclear whether it's the id of a text or something that a player has
/// written.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class WordsRule() : Rule(unclear, missing)
{
    static readonly DiagnosticDescriptor unclear = Error(
        "WORDS",
        "String may be a text id or plain text",
        "It is unclear whether this string is the id of a text; use 'new Words(...)' for an id, or '$\"{...}\"' to show the string itself"
    );
    static readonly DiagnosticDescriptor missing = Error(
        "TEXT",
        "Text id does not exist",
        "There is no text with the id '{0}' in content/texts/en"
    );

    /// <summary>
    /// Captures a quoted string followed by a colon: `"shop.title": "Shop"` yields shop.title but
    /// not Shop. Escapes stay as written in the source.
    /// </summary>
    static readonly Regex identifier = new(
        """
        "((?:[^"\\]|\\.)*)"\s*:
        """.Trim()
    );

    private protected override void Watch(AnalysisContext context) =>
        context.RegisterCompilationStartAction(static start =>
        {
            // Lazy delays reading until the first conversion is seen, and lets all callbacks of
            // this compilation share one set.
            var texts = new Lazy<HashSet<string>>(() => Read(start.Options.AdditionalFiles));
            start.RegisterOperationAction(operation => Check(operation, texts.Value), OperationKind.Conversion);
        });

    /// <summary>
    /// Backslashes are normalized first so that the folder test also works on Windows paths.
    /// </summary>
    static HashSet<string> Read(ImmutableArray<AdditionalText> files) =>
        [
            .. from file in files
            where file.Path.Replace('\\', '/').Contains("/texts/en/")
            from Match match in identifier.Matches($"{file.GetText()}")
            select match.Groups[1].Value,
        ];

    static void Check(OperationAnalysisContext context, HashSet<string> texts)
    {
        if (
            context.Operation
            is not IConversionOperation
            {
                // Built-in conversions have no operator method, so they fail this pattern. The
                // type is matched by name alone, in any namespace.
                OperatorMethod.ContainingType.Name: "Words",
                Operand: { Type.SpecialType: SpecialType.System_String } words
            }
        )
            return;
        var choices = Choices(words).ToList();
        // Constants referred to by name count as unclear too, since they aren't literal
        // operations. If no ids were found, the lookup is skipped; empty literals always pass it.
        if (choices.Exists(static choice => choice is not ILiteralOperation))
            context.ReportDiagnostic(Diagnostic.Create(unclear, words.Syntax.GetLocation()));
        else if (texts.Count > 0)
            foreach (var literal in choices)
                if (literal.ConstantValue.Value is string { Length: > 0 } text && !texts.Contains(text))
                    context.ReportDiagnostic(Diagnostic.Create(missing, literal.Syntax.GetLocation(), text));
    }

    /// <summary>
    /// Recurses through nested branches: `a ? "x" : b ? "y" : name` gives "x", "y" and name, and
    /// name makes the whole expression unclear.
    /// </summary>
    static IEnumerable<IOperation> Choices(IOperation text) =>
        text switch
        {
            IConditionalOperation { WhenFalse: { } other } choice => Choices(choice.WhenTrue).Concat(Choices(other)),
            ISwitchExpressionOperation choice => choice.Arms.SelectMany(static arm => Choices(arm.Value)),
            _ => [text],
        };
}
