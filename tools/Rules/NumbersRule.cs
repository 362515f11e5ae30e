using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Kettlorum.Tools;

/// <summary>
/// Reports numbers that the player would see in the wrong format. A number in a plain string ignores the player's
/// language: it's 1500 or 1,500, even if the language writes 1.500.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NumbersRule() : Rule(plain)
{
    static readonly DiagnosticDescriptor plain = Error(
        "NUMBERS",
        "Number is not formatted for the player's language",
        "Numbers in a plain string are not formatted for the player's language; use 'label.Words = $\"...\"' or 'Numbers.Format(...)'"
    );

    private protected override void Watch(AnalysisContext context)
    {
        context.RegisterOperationAction(CheckHole, OperationKind.Interpolation);
        context.RegisterOperationAction(CheckCall, OperationKind.Invocation, OperationKind.MethodReference);
        context.RegisterSyntaxNodeAction(CheckPercent, SyntaxKind.InterpolatedStringExpression);
    }

    static void CheckHole(OperationAnalysisContext context)
    {
        var hole = (IInterpolationOperation)context.Operation;
        // An interpolated string that is converted to Words formats its numbers correctly.
        if (
            hole.Parent
                is not IInterpolatedStringOperation { Parent: not IInterpolatedStringHandlerCreationOperation } text
            || !IsNumber(hole.Expression.Type)
        )
            return;
        var format = (hole.FormatString as ILiteralOperation)?.ConstantValue.Value as string ?? "";
        // A format such as "00" is for the time on a clock, not for a number. A format with groups of three digits is
        // only used for the player, so it's always reported.
        var isClock = format.Length > 1 && format.All(static sign => sign == '0');
        if (!isClock && (format.StartsWith("N") || format.StartsWith("#,") || IsRead(text)))
            context.ReportDiagnostic(Diagnostic.Create(plain, hole.Syntax.GetLocation()));
    }

    /// <summary>
    /// Reports calls of Numbers.Text whose result the player would see, because that method is meant for saves and
    /// messages. Components are assumed to show the result, and so is code that passes the method on as a delegate.
    /// </summary>
    static void CheckCall(OperationAnalysisContext context)
    {
        var (method, isShown) = context.Operation is IInvocationOperation call
            ? (
                call.TargetMethod,
                IsRead(call) || call.Parent is IReturnOperation { Parent.Parent: IAnonymousFunctionOperation }
            )
            : (((IMethodReferenceOperation)context.Operation).Method, true);
        if (
            method is { Name: "Text", ContainingType.Name: "Numbers" }
            && (isShown || IsComponent(context.ContainingSymbol.ContainingType))
        )
            context.ReportDiagnostic(Diagnostic.Create(plain, context.Operation.Syntax.GetLocation()));
    }

    /// <summary>Reports a percent sign after a number, because some languages put a space before it.</summary>
    static void CheckPercent(SyntaxNodeAnalysisContext context)
    {
        var parts = ((InterpolatedStringExpressionSyntax)context.Node).Contents;
        for (var i = 1; i < parts.Count; i++)
            if (
                parts[i - 1] is InterpolationSyntax
                && parts[i] is InterpolatedStringTextSyntax { TextToken.ValueText: var text }
                && text.StartsWith("%")
            )
                context.ReportDiagnostic(Diagnostic.Create(plain, parts[i].GetLocation()));
    }

    static bool IsComponent(ITypeSymbol? type)
    {
        for (; type is not null; type = type.BaseType)
            if (type.Name == "Component")
                return true;
        return false;
    }

    /// <summary>
    /// Returns true if the player will read this text: it goes to a label, into a placeholder of a text, or into Words.
    /// </summary>
    static bool IsRead(IOperation text)
    {
        var part = text;
        while (
            part.Parent
                is IConditionalOperation
                    or IBinaryOperation
                    or IConversionOperation
                    or ISwitchExpressionArmOperation
                    or ISwitchExpressionOperation
                    or ICoalesceOperation
                    or IInterpolationOperation
                    or IInterpolatedStringOperation { Parent: not IInterpolatedStringHandlerCreationOperation }
        )
            part = part.Parent;
        return part.Parent switch
        {
            ISimpleAssignmentOperation
            {
                Target: IPropertyReferenceOperation { Property: { Name: "Text", ContainingType.Name: "Label" } }
            } => true,
            IArgumentOperation { Parent: IObjectCreationOperation { Type.Name: "LocalizationReplaceDTO" } } => true,
            IArgumentOperation
            {
                Parent: IInvocationOperation { TargetMethod: { Name: "AppendFormatted", ContainingType.Name: "Words" } }
            } => true,
            _ => false,
        };
    }

    static bool IsNumber(ITypeSymbol? type) =>
        type?.SpecialType is >= SpecialType.System_SByte and <= SpecialType.System_Double;
}
