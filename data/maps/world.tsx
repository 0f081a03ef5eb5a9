<?xml version="1.0" encoding="UTF-8"?>
<tileset version="1.8" name="world" tilewidth="24" tileheight="24" tilecount="1024" columns="32">
 <image source="world.png" width="768" height="768"/>
 <tile id="16"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="18"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="19"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="21"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="21" duration="250"/><frame tileid="746" duration="250"/><frame tileid="747" duration="250"/><frame tileid="748" duration="250"/></animation></tile>
 <tile id="22"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="22" duration="250"/><frame tileid="749" duration="250"/><frame tileid="750" duration="250"/><frame tileid="751" duration="250"/></animation></tile>
 <tile id="23"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="24"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="25"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="26"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="27"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="28"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="29"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="30"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="40"><animation><frame tileid="40" duration="250"/><frame tileid="14" duration="250"/><frame tileid="15" duration="250"/><frame tileid="72" duration="250"/></animation></tile>
 <tile id="41"><animation><frame tileid="41" duration="250"/><frame tileid="73" duration="250"/><frame tileid="74" duration="250"/><frame tileid="75" duration="250"/></animation></tile>
 <tile id="42"><animation><frame tileid="42" duration="250"/><frame tileid="76" duration="250"/><frame tileid="77" duration="250"/><frame tileid="78" duration="250"/></animation></tile>
 <tile id="43"><animation><frame tileid="43" duration="250"/><frame tileid="79" duration="250"/><frame tileid="104" duration="250"/><frame tileid="105" duration="250"/></animation></tile>
 <tile id="44"><animation><frame tileid="44" duration="250"/><frame tileid="106" duration="250"/><frame tileid="107" duration="250"/><frame tileid="108" duration="250"/></animation></tile>
 <tile id="45"><animation><frame tileid="45" duration="250"/><frame tileid="109" duration="250"/><frame tileid="110" duration="250"/><frame tileid="111" duration="250"/></animation></tile>
 <tile id="46"><animation><frame tileid="46" duration="250"/><frame tileid="136" duration="250"/><frame tileid="137" duration="250"/><frame tileid="138" duration="250"/></animation></tile>
 <tile id="47"><animation><frame tileid="47" duration="250"/><frame tileid="139" duration="250"/><frame tileid="140" duration="250"/><frame tileid="141" duration="250"/></animation></tile>
 <tile id="48"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="49"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="50"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="51"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="52"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="53"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="53" duration="250"/><frame tileid="368" duration="250"/><frame tileid="369" duration="250"/><frame tileid="370" duration="250"/></animation></tile>
 <tile id="54"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="54" duration="250"/><frame tileid="371" duration="250"/><frame tileid="372" duration="250"/><frame tileid="373" duration="250"/></animation></tile>
 <tile id="55"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="56"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="57"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="58"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="59"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="60"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="61"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="62"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="63"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="81"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="82"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="83"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="84"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="85"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="86"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="87"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="88"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="89"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="90"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="91"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="92"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="94"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="113"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="114"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="117"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="118"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="120"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="121"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="122"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="123"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="124"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="125"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="126"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="144"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="145"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="146"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="147"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="148"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="149"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="150"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="151"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="154"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="155"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="156"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="157"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="158"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="159"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="168"><animation><frame tileid="168" duration="250"/><frame tileid="142" duration="250"/><frame tileid="143" duration="250"/><frame tileid="200" duration="250"/></animation></tile>
 <tile id="169"><animation><frame tileid="169" duration="250"/><frame tileid="201" duration="250"/><frame tileid="202" duration="250"/><frame tileid="203" duration="250"/></animation></tile>
 <tile id="170"><animation><frame tileid="170" duration="250"/><frame tileid="204" duration="250"/><frame tileid="205" duration="250"/><frame tileid="206" duration="250"/></animation></tile>
 <tile id="171"><animation><frame tileid="171" duration="250"/><frame tileid="207" duration="250"/><frame tileid="232" duration="250"/><frame tileid="233" duration="250"/></animation></tile>
 <tile id="172"><animation><frame tileid="172" duration="250"/><frame tileid="234" duration="250"/><frame tileid="235" duration="250"/><frame tileid="236" duration="250"/></animation></tile>
 <tile id="173"><animation><frame tileid="173" duration="250"/><frame tileid="237" duration="250"/><frame tileid="238" duration="250"/><frame tileid="239" duration="250"/></animation></tile>
 <tile id="174"><animation><frame tileid="174" duration="250"/><frame tileid="264" duration="250"/><frame tileid="265" duration="250"/><frame tileid="266" duration="250"/></animation></tile>
 <tile id="175"><animation><frame tileid="175" duration="250"/><frame tileid="267" duration="250"/><frame tileid="268" duration="250"/><frame tileid="269" duration="250"/></animation></tile>
 <tile id="176"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="177"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="178"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="179"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="180"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="181"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="182"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="183"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="184"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="185"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="186"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="187"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="189"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="190"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="191"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="210"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="211"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="214"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="215"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="216"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="217"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="218"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="219"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="224"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="225"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="226"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="227"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="228"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="229"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="230"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="231"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="241"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="242"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="243"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="244"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="246"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="247"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="248"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="249"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="249" duration="250"/><frame tileid="980" duration="250"/><frame tileid="981" duration="250"/><frame tileid="982" duration="250"/></animation></tile>
 <tile id="250"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="251"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="252"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="256"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="257"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="258"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="259"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="260"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="261"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="262"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="263"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="273"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="274"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="275"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="276"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="278"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="279"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="288"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="289"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="290"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="291"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="292"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="293"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="296"><animation><frame tileid="296" duration="250"/><frame tileid="270" duration="250"/><frame tileid="271" duration="250"/><frame tileid="328" duration="250"/></animation></tile>
 <tile id="297"><animation><frame tileid="297" duration="250"/><frame tileid="329" duration="250"/><frame tileid="330" duration="250"/><frame tileid="331" duration="250"/></animation></tile>
 <tile id="299"><animation><frame tileid="299" duration="250"/><frame tileid="332" duration="250"/><frame tileid="333" duration="250"/><frame tileid="334" duration="250"/></animation></tile>
 <tile id="300"><animation><frame tileid="300" duration="250"/><frame tileid="335" duration="250"/><frame tileid="360" duration="250"/><frame tileid="361" duration="250"/></animation></tile>
 <tile id="301"><animation><frame tileid="301" duration="250"/><frame tileid="362" duration="250"/><frame tileid="363" duration="250"/><frame tileid="364" duration="250"/></animation></tile>
 <tile id="302"><animation><frame tileid="302" duration="250"/><frame tileid="365" duration="250"/><frame tileid="366" duration="250"/><frame tileid="367" duration="250"/></animation></tile>
 <tile id="304"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="305"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="306"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="307"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="308"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="309"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="310"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="311"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="320"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="321"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="322"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="323"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="324"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="325"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="326"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="327"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="336"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="337"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="338"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="339"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="340"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="341"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="352"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="353"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="354"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="355"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="356"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="357"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="358"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="359"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="384"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="385"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="386"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="387"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="388"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="389"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="390"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="391"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="392"><animation><frame tileid="392" duration="250"/><frame tileid="424" duration="250"/><frame tileid="425" duration="250"/><frame tileid="426" duration="250"/></animation></tile>
 <tile id="393"><animation><frame tileid="393" duration="250"/><frame tileid="427" duration="250"/><frame tileid="428" duration="250"/><frame tileid="429" duration="250"/></animation></tile>
 <tile id="394"><animation><frame tileid="394" duration="250"/><frame tileid="430" duration="250"/><frame tileid="431" duration="250"/><frame tileid="456" duration="250"/></animation></tile>
 <tile id="395"><animation><frame tileid="395" duration="250"/><frame tileid="457" duration="250"/><frame tileid="458" duration="250"/><frame tileid="459" duration="250"/></animation></tile>
 <tile id="396"><animation><frame tileid="396" duration="250"/><frame tileid="460" duration="250"/><frame tileid="461" duration="250"/><frame tileid="462" duration="250"/></animation></tile>
 <tile id="397"><animation><frame tileid="397" duration="250"/><frame tileid="463" duration="250"/><frame tileid="488" duration="250"/><frame tileid="489" duration="250"/></animation></tile>
 <tile id="398"><animation><frame tileid="398" duration="250"/><frame tileid="490" duration="250"/><frame tileid="491" duration="250"/><frame tileid="492" duration="250"/></animation></tile>
 <tile id="399"><animation><frame tileid="399" duration="250"/><frame tileid="493" duration="250"/><frame tileid="494" duration="250"/><frame tileid="495" duration="250"/></animation></tile>
 <tile id="401"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="402"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="403"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="405"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="406"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="407"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="416"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="417"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="418"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="419"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="420"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="421"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="422"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="423"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="433"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="434"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="435"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="437"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="438"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="439"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="448"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="449"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="450"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="451"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="464"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="465"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="465" duration="250"/><frame tileid="374" duration="250"/><frame tileid="375" duration="250"/><frame tileid="528" duration="250"/></animation></tile>
 <tile id="466"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="467"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="467" duration="250"/><frame tileid="529" duration="250"/><frame tileid="530" duration="250"/><frame tileid="531" duration="250"/></animation></tile>
 <tile id="468"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="469"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="470"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="471"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="480"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="480" duration="250"/><frame tileid="512" duration="250"/><frame tileid="513" duration="250"/><frame tileid="514" duration="250"/></animation></tile>
 <tile id="481"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="481" duration="250"/><frame tileid="515" duration="250"/><frame tileid="516" duration="250"/><frame tileid="517" duration="250"/></animation></tile>
 <tile id="482"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="482" duration="250"/><frame tileid="518" duration="250"/><frame tileid="519" duration="250"/><frame tileid="544" duration="250"/></animation></tile>
 <tile id="483"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="483" duration="250"/><frame tileid="545" duration="250"/><frame tileid="546" duration="250"/><frame tileid="547" duration="250"/></animation></tile>
 <tile id="484"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="484" duration="250"/><frame tileid="548" duration="250"/><frame tileid="549" duration="250"/><frame tileid="550" duration="250"/></animation></tile>
 <tile id="485"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="485" duration="250"/><frame tileid="551" duration="250"/><frame tileid="576" duration="250"/><frame tileid="577" duration="250"/></animation></tile>
 <tile id="486"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="486" duration="250"/><frame tileid="578" duration="250"/><frame tileid="579" duration="250"/><frame tileid="580" duration="250"/></animation></tile>
 <tile id="487"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="487" duration="250"/><frame tileid="581" duration="250"/><frame tileid="582" duration="250"/><frame tileid="583" duration="250"/></animation></tile>
 <tile id="496"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="497"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="497" duration="250"/><frame tileid="532" duration="250"/><frame tileid="533" duration="250"/><frame tileid="534" duration="250"/></animation></tile>
 <tile id="498"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="499"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="499" duration="250"/><frame tileid="535" duration="250"/><frame tileid="560" duration="250"/><frame tileid="561" duration="250"/></animation></tile>
 <tile id="500"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="501"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="502"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="503"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="520"><animation><frame tileid="520" duration="250"/><frame tileid="552" duration="250"/><frame tileid="553" duration="250"/><frame tileid="554" duration="250"/></animation></tile>
 <tile id="521"><animation><frame tileid="521" duration="250"/><frame tileid="555" duration="250"/><frame tileid="556" duration="250"/><frame tileid="557" duration="250"/></animation></tile>
 <tile id="522"><animation><frame tileid="522" duration="250"/><frame tileid="558" duration="250"/><frame tileid="559" duration="250"/><frame tileid="584" duration="250"/></animation></tile>
 <tile id="523"><animation><frame tileid="523" duration="250"/><frame tileid="585" duration="250"/><frame tileid="586" duration="250"/><frame tileid="587" duration="250"/></animation></tile>
 <tile id="524"><animation><frame tileid="524" duration="250"/><frame tileid="588" duration="250"/><frame tileid="589" duration="250"/><frame tileid="590" duration="250"/></animation></tile>
 <tile id="525"><animation><frame tileid="525" duration="250"/><frame tileid="591" duration="250"/><frame tileid="616" duration="250"/><frame tileid="617" duration="250"/></animation></tile>
 <tile id="526"><animation><frame tileid="526" duration="250"/><frame tileid="618" duration="250"/><frame tileid="619" duration="250"/><frame tileid="620" duration="250"/></animation></tile>
 <tile id="527"><animation><frame tileid="527" duration="250"/><frame tileid="621" duration="250"/><frame tileid="622" duration="250"/><frame tileid="623" duration="250"/></animation></tile>
 <tile id="593"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="594"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="597"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="598"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="608"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="608" duration="250"/><frame tileid="640" duration="250"/><frame tileid="641" duration="250"/><frame tileid="642" duration="250"/></animation></tile>
 <tile id="609"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="609" duration="250"/><frame tileid="643" duration="250"/><frame tileid="644" duration="250"/><frame tileid="645" duration="250"/></animation></tile>
 <tile id="610"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="610" duration="250"/><frame tileid="646" duration="250"/><frame tileid="647" duration="250"/><frame tileid="672" duration="250"/></animation></tile>
 <tile id="611"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="611" duration="250"/><frame tileid="673" duration="250"/><frame tileid="674" duration="250"/><frame tileid="675" duration="250"/></animation></tile>
 <tile id="612"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="612" duration="250"/><frame tileid="676" duration="250"/><frame tileid="677" duration="250"/><frame tileid="678" duration="250"/></animation></tile>
 <tile id="613"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="613" duration="250"/><frame tileid="679" duration="250"/><frame tileid="704" duration="250"/><frame tileid="705" duration="250"/></animation></tile>
 <tile id="614"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="614" duration="250"/><frame tileid="706" duration="250"/><frame tileid="707" duration="250"/><frame tileid="708" duration="250"/></animation></tile>
 <tile id="615"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="615" duration="250"/><frame tileid="709" duration="250"/><frame tileid="710" duration="250"/><frame tileid="711" duration="250"/></animation></tile>
 <tile id="624"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="625"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="626"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="627"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="628"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="629"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="630"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="631"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="648"><animation><frame tileid="648" duration="250"/><frame tileid="680" duration="250"/><frame tileid="681" duration="250"/><frame tileid="682" duration="250"/></animation></tile>
 <tile id="649"><animation><frame tileid="649" duration="250"/><frame tileid="683" duration="250"/><frame tileid="684" duration="250"/><frame tileid="685" duration="250"/></animation></tile>
 <tile id="651"><animation><frame tileid="651" duration="250"/><frame tileid="686" duration="250"/><frame tileid="687" duration="250"/><frame tileid="712" duration="250"/></animation></tile>
 <tile id="652"><animation><frame tileid="652" duration="250"/><frame tileid="713" duration="250"/><frame tileid="714" duration="250"/><frame tileid="715" duration="250"/></animation></tile>
 <tile id="653"><animation><frame tileid="653" duration="250"/><frame tileid="716" duration="250"/><frame tileid="717" duration="250"/><frame tileid="718" duration="250"/></animation></tile>
 <tile id="654"><animation><frame tileid="654" duration="250"/><frame tileid="719" duration="250"/><frame tileid="744" duration="250"/><frame tileid="745" duration="250"/></animation></tile>
 <tile id="656"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="657"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="658"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="659"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="660"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="661"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="662"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="663"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="688"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="688" duration="250"/><frame tileid="562" duration="250"/><frame tileid="563" duration="250"/><frame tileid="564" duration="250"/></animation></tile>
 <tile id="689"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="690"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="691"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="691" duration="250"/><frame tileid="977" duration="250"/><frame tileid="978" duration="250"/><frame tileid="979" duration="250"/></animation></tile>
 <tile id="692"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="693"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="694"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="695"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="720"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="721"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="722"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="723"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="724"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="725"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="726"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="727"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="736"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="736" duration="250"/><frame tileid="768" duration="250"/><frame tileid="769" duration="250"/><frame tileid="770" duration="250"/></animation></tile>
 <tile id="737"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="737" duration="250"/><frame tileid="771" duration="250"/><frame tileid="772" duration="250"/><frame tileid="773" duration="250"/></animation></tile>
 <tile id="738"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="738" duration="250"/><frame tileid="774" duration="250"/><frame tileid="775" duration="250"/><frame tileid="800" duration="250"/></animation></tile>
 <tile id="739"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="739" duration="250"/><frame tileid="801" duration="250"/><frame tileid="802" duration="250"/><frame tileid="803" duration="250"/></animation></tile>
 <tile id="740"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="740" duration="250"/><frame tileid="804" duration="250"/><frame tileid="805" duration="250"/><frame tileid="806" duration="250"/></animation></tile>
 <tile id="741"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="741" duration="250"/><frame tileid="807" duration="250"/><frame tileid="832" duration="250"/><frame tileid="833" duration="250"/></animation></tile>
 <tile id="742"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="742" duration="250"/><frame tileid="834" duration="250"/><frame tileid="835" duration="250"/><frame tileid="836" duration="250"/></animation></tile>
 <tile id="743"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="743" duration="250"/><frame tileid="837" duration="250"/><frame tileid="838" duration="250"/><frame tileid="839" duration="250"/></animation></tile>
 <tile id="752"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="753"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="754"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="755"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="756"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="757"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="758"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="759"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="776"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="777"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="778"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="779"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="780"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="781"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="782"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="783"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="784"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="785"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="786"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="787"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="788"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="789"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="790"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="791"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="808"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="809"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="810"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="811"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="812"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="813"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="814"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="815"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="816"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="817"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="818"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="819"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="820"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="821"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="822"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="823"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="840"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="841"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="842"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="843"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="844"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="845"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="848"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="849"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="850"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="851"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="852"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="853"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="854"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="855"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="864"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="864" duration="250"/><frame tileid="896" duration="250"/><frame tileid="897" duration="250"/><frame tileid="898" duration="250"/></animation></tile>
 <tile id="865"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="865" duration="250"/><frame tileid="899" duration="250"/><frame tileid="900" duration="250"/><frame tileid="901" duration="250"/></animation></tile>
 <tile id="866"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="866" duration="250"/><frame tileid="902" duration="250"/><frame tileid="903" duration="250"/><frame tileid="928" duration="250"/></animation></tile>
 <tile id="867"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="867" duration="250"/><frame tileid="929" duration="250"/><frame tileid="930" duration="250"/><frame tileid="931" duration="250"/></animation></tile>
 <tile id="868"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="868" duration="250"/><frame tileid="932" duration="250"/><frame tileid="933" duration="250"/><frame tileid="934" duration="250"/></animation></tile>
 <tile id="869"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="869" duration="250"/><frame tileid="935" duration="250"/><frame tileid="960" duration="250"/><frame tileid="961" duration="250"/></animation></tile>
 <tile id="870"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="870" duration="250"/><frame tileid="962" duration="250"/><frame tileid="963" duration="250"/><frame tileid="964" duration="250"/></animation></tile>
 <tile id="871"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="871" duration="250"/><frame tileid="965" duration="250"/><frame tileid="966" duration="250"/><frame tileid="967" duration="250"/></animation></tile>
 <tile id="872"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="873"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="874"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="875"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="876"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="877"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="878"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="879"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="880"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="880" duration="250"/><frame tileid="565" duration="250"/><frame tileid="566" duration="250"/><frame tileid="567" duration="250"/></animation></tile>
 <tile id="881"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="881" duration="250"/><frame tileid="944" duration="250"/><frame tileid="945" duration="250"/><frame tileid="946" duration="250"/></animation></tile>
 <tile id="882"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="883"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="885"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="886"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="887"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="904"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="905"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="906"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="907"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="908"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="909"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="910"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="911"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="912"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="912" duration="250"/><frame tileid="947" duration="250"/><frame tileid="948" duration="250"/><frame tileid="949" duration="250"/></animation></tile>
 <tile id="913"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="913" duration="250"/><frame tileid="950" duration="250"/><frame tileid="951" duration="250"/><frame tileid="976" duration="250"/></animation></tile>
 <tile id="914"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="915"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="916"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="917"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="918"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="936"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="937"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="938"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="939"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="940"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="941"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="942"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="968"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="969"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="970"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="971"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="972"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="973"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="974"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="975"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="992"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="992" duration="250"/><frame tileid="8" duration="250"/><frame tileid="9" duration="250"/><frame tileid="10" duration="250"/></animation></tile>
 <tile id="993"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="993" duration="250"/><frame tileid="11" duration="250"/><frame tileid="12" duration="250"/><frame tileid="13" duration="250"/></animation></tile>
 <tile id="1000"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1001"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1002"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1003"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1004"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1005"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1006"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1007"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1008"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1009"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1010"><properties><property name="coll" value="Overlay"/></properties></tile>
 <wangsets>
  <wangset name="dark grass" type="corner" tile="-1">
   <wangcolor name="dark grass" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="32" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="33" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="34" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="35" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="36" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="37" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="38" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="39" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="64" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="65" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="66" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="67" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="68" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="69" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="70" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="71" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="96" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="97" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="98" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="99" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="100" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="101" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="light grass" type="corner" tile="-1">
   <wangcolor name="light grass" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="128" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="129" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="130" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="131" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="132" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="133" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="134" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="135" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="160" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="161" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="162" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="163" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="164" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="165" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="166" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="167" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="192" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="193" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="194" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="195" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="196" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="197" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="path" type="corner" tile="-1">
   <wangcolor name="path" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="224" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="225" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="226" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="227" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="228" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="229" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="230" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="231" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="256" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="257" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="258" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="259" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="260" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="261" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="262" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="263" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="288" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="289" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="290" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="291" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="292" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="293" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="sand" type="corner" tile="-1">
   <wangcolor name="sand" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="320" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="321" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="322" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="323" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="324" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="325" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="326" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="327" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="352" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="353" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="354" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="355" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="356" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="357" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="358" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="359" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="384" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="385" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="386" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="387" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="388" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="389" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="390" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="391" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="416" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="417" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="418" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="419" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="420" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="421" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="422" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="423" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="448" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="449" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="450" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="451" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="coast" type="corner" tile="-1">
   <wangcolor name="coast" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="480" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="481" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="482" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="483" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="484" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="485" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="486" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="487" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="608" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="609" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="610" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="611" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="612" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="613" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="614" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="615" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="736" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="737" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="738" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="739" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="740" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="741" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="742" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="743" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="864" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="865" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="866" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="867" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="868" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="869" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="870" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="871" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="992" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="993" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="sea" type="corner" tile="-1">
   <wangcolor name="sea" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="40" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="41" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="42" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="43" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="44" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="45" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="46" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="47" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="168" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="169" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="170" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="171" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="172" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="173" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="174" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="175" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="296" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="297" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="298" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="299" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="300" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="301" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="302" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="deep sea" type="corner" tile="-1">
   <wangcolor name="deep sea" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="392" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="393" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="394" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="395" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="396" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="397" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="398" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="399" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="520" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="521" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="522" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="523" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="524" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="525" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="526" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="527" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="648" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="649" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="650" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="651" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="652" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="653" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="654" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="highland" type="corner" tile="-1">
   <wangcolor name="highland" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="776" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="777" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="778" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="779" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="780" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="781" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="782" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="783" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="808" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="809" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="810" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="811" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="812" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="813" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="814" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="815" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="840" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="841" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="842" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="843" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="844" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="845" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
 </wangsets>
</tileset>
