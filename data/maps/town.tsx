<?xml version="1.0" encoding="UTF-8"?>
<tileset version="1.8" name="town" tilewidth="24" tileheight="24" tilecount="1280" columns="40">
 <image source="town.png" width="960" height="768"/>
 <tile id="16"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="17"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="18"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="19"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="19" duration="250"/><frame tileid="1214" duration="250"/><frame tileid="1215" duration="250"/><frame tileid="1248" duration="250"/></animation></tile>
 <tile id="20"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="20" duration="250"/><frame tileid="1249" duration="250"/><frame tileid="1250" duration="250"/><frame tileid="1251" duration="250"/></animation></tile>
 <tile id="21"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="21" duration="250"/><frame tileid="1252" duration="250"/><frame tileid="1253" duration="250"/><frame tileid="1254" duration="250"/></animation></tile>
 <tile id="22"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="22" duration="250"/><frame tileid="230" duration="250"/><frame tileid="231" duration="250"/><frame tileid="264" duration="250"/></animation></tile>
 <tile id="23"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="32"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="33"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="34"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="35"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="36"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="37"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="38"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="39"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="56"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="57"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="58"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="59"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="59" duration="250"/><frame tileid="1255" duration="250"/><frame tileid="216" duration="250"/><frame tileid="217" duration="250"/></animation></tile>
 <tile id="60"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="60" duration="250"/><frame tileid="218" duration="250"/><frame tileid="219" duration="250"/><frame tileid="220" duration="250"/></animation></tile>
 <tile id="61"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="61" duration="250"/><frame tileid="221" duration="250"/><frame tileid="222" duration="250"/><frame tileid="223" duration="250"/></animation></tile>
 <tile id="62"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="63"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="72"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="73"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="74"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="75"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="76"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="77"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="78"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="79"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="88"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="88" duration="250"/><frame tileid="128" duration="250"/><frame tileid="129" duration="250"/><frame tileid="130" duration="250"/></animation></tile>
 <tile id="89"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="89" duration="250"/><frame tileid="131" duration="250"/><frame tileid="132" duration="250"/><frame tileid="133" duration="250"/></animation></tile>
 <tile id="96"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="97"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="98"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="99"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="100"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="101"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="101" duration="250"/><frame tileid="268" duration="250"/><frame tileid="269" duration="250"/><frame tileid="270" duration="250"/></animation></tile>
 <tile id="102"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="102" duration="250"/><frame tileid="271" duration="250"/><frame tileid="1024" duration="250"/><frame tileid="1025" duration="250"/></animation></tile>
 <tile id="103"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="112"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="113"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="114"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="115"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="116"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="117"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="118"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="119"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="136"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="137"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="138"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="139"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="140"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="141"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="141" duration="250"/><frame tileid="1026" duration="250"/><frame tileid="1027" duration="250"/><frame tileid="1028" duration="250"/></animation></tile>
 <tile id="143"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="152"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="153"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="154"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="155"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="156"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="157"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="158"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="159"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="168"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="168" duration="250"/><frame tileid="134" duration="250"/><frame tileid="135" duration="250"/><frame tileid="208" duration="250"/></animation></tile>
 <tile id="169"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="169" duration="250"/><frame tileid="209" duration="250"/><frame tileid="210" duration="250"/><frame tileid="211" duration="250"/></animation></tile>
 <tile id="170"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="170" duration="250"/><frame tileid="212" duration="250"/><frame tileid="213" duration="250"/><frame tileid="214" duration="250"/></animation></tile>
 <tile id="171"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="171" duration="250"/><frame tileid="215" duration="250"/><frame tileid="248" duration="250"/><frame tileid="249" duration="250"/></animation></tile>
 <tile id="172"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="172" duration="250"/><frame tileid="250" duration="250"/><frame tileid="251" duration="250"/><frame tileid="252" duration="250"/></animation></tile>
 <tile id="173"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="173" duration="250"/><frame tileid="253" duration="250"/><frame tileid="254" duration="250"/><frame tileid="255" duration="250"/></animation></tile>
 <tile id="174"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="174" duration="250"/><frame tileid="288" duration="250"/><frame tileid="289" duration="250"/><frame tileid="290" duration="250"/></animation></tile>
 <tile id="175"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="175" duration="250"/><frame tileid="291" duration="250"/><frame tileid="292" duration="250"/><frame tileid="293" duration="250"/></animation></tile>
 <tile id="176"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="177"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="178"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="192"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="193"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="194"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="195"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="196"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="197"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="198"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="232"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="233"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="234"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="235"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="236"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="237"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="280"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="281"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="282"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="283"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="284"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="285"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="286"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="287"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="296"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="297"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="298"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="299"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="300"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="301"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="302"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="303"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="303" duration="250"/><frame tileid="265" duration="250"/><frame tileid="266" duration="250"/><frame tileid="267" duration="250"/></animation></tile>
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
 <tile id="328"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="328" duration="250"/><frame tileid="294" duration="250"/><frame tileid="295" duration="250"/><frame tileid="368" duration="250"/></animation></tile>
 <tile id="329"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="329" duration="250"/><frame tileid="369" duration="250"/><frame tileid="370" duration="250"/><frame tileid="371" duration="250"/></animation></tile>
 <tile id="330"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="330" duration="250"/><frame tileid="372" duration="250"/><frame tileid="373" duration="250"/><frame tileid="374" duration="250"/></animation></tile>
 <tile id="331"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="331" duration="250"/><frame tileid="375" duration="250"/><frame tileid="408" duration="250"/><frame tileid="409" duration="250"/></animation></tile>
 <tile id="332"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="332" duration="250"/><frame tileid="410" duration="250"/><frame tileid="411" duration="250"/><frame tileid="412" duration="250"/></animation></tile>
 <tile id="333"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="333" duration="250"/><frame tileid="413" duration="250"/><frame tileid="414" duration="250"/><frame tileid="415" duration="250"/></animation></tile>
 <tile id="334"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="334" duration="250"/><frame tileid="448" duration="250"/><frame tileid="449" duration="250"/><frame tileid="450" duration="250"/></animation></tile>
 <tile id="335"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="335" duration="250"/><frame tileid="451" duration="250"/><frame tileid="452" duration="250"/><frame tileid="453" duration="250"/></animation></tile>
 <tile id="336"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="336" duration="250"/><frame tileid="259" duration="250"/><frame tileid="260" duration="250"/><frame tileid="261" duration="250"/><frame tileid="262" duration="250"/><frame tileid="263" duration="250"/><frame tileid="616" duration="250"/><frame tileid="617" duration="250"/></animation></tile>
 <tile id="337"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="337" duration="250"/><frame tileid="618" duration="250"/><frame tileid="619" duration="250"/><frame tileid="620" duration="250"/><frame tileid="621" duration="250"/><frame tileid="622" duration="250"/><frame tileid="623" duration="250"/><frame tileid="656" duration="250"/></animation></tile>
 <tile id="338"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="338" duration="250"/><frame tileid="657" duration="250"/><frame tileid="658" duration="250"/><frame tileid="659" duration="250"/><frame tileid="660" duration="250"/><frame tileid="661" duration="250"/><frame tileid="662" duration="250"/><frame tileid="663" duration="250"/></animation></tile>
 <tile id="339"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="339" duration="250"/><frame tileid="696" duration="250"/><frame tileid="697" duration="250"/><frame tileid="698" duration="250"/><frame tileid="699" duration="250"/><frame tileid="700" duration="250"/><frame tileid="701" duration="250"/><frame tileid="702" duration="250"/></animation></tile>
 <tile id="340"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="340" duration="250"/><frame tileid="703" duration="250"/><frame tileid="736" duration="250"/><frame tileid="737" duration="250"/><frame tileid="738" duration="250"/><frame tileid="739" duration="250"/><frame tileid="740" duration="250"/><frame tileid="741" duration="250"/></animation></tile>
 <tile id="341"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="342"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="343"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="344"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="345"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="346"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="347"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="348"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="349"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="350"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="350" duration="250"/><frame tileid="1029" duration="250"/><frame tileid="1030" duration="250"/><frame tileid="1031" duration="250"/></animation></tile>
 <tile id="351"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="351" duration="250"/><frame tileid="1224" duration="250"/><frame tileid="1225" duration="250"/><frame tileid="1226" duration="250"/></animation></tile>
 <tile id="360"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="361"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="362"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="363"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="364"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="365"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="366"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="367"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="376"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="376" duration="250"/><frame tileid="742" duration="250"/><frame tileid="743" duration="250"/><frame tileid="776" duration="250"/><frame tileid="777" duration="250"/><frame tileid="778" duration="250"/><frame tileid="779" duration="250"/><frame tileid="780" duration="250"/></animation></tile>
 <tile id="377"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="377" duration="250"/><frame tileid="781" duration="250"/><frame tileid="782" duration="250"/><frame tileid="783" duration="250"/><frame tileid="816" duration="250"/><frame tileid="817" duration="250"/><frame tileid="818" duration="250"/><frame tileid="819" duration="250"/></animation></tile>
 <tile id="378"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="378" duration="250"/><frame tileid="820" duration="250"/><frame tileid="821" duration="250"/><frame tileid="822" duration="250"/><frame tileid="823" duration="250"/><frame tileid="856" duration="250"/><frame tileid="857" duration="250"/><frame tileid="858" duration="250"/></animation></tile>
 <tile id="379"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="379" duration="250"/><frame tileid="859" duration="250"/><frame tileid="860" duration="250"/><frame tileid="861" duration="250"/><frame tileid="862" duration="250"/><frame tileid="863" duration="250"/><frame tileid="896" duration="250"/><frame tileid="897" duration="250"/></animation></tile>
 <tile id="380"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="380" duration="250"/><frame tileid="898" duration="250"/><frame tileid="899" duration="250"/><frame tileid="900" duration="250"/><frame tileid="901" duration="250"/><frame tileid="902" duration="250"/><frame tileid="903" duration="250"/><frame tileid="936" duration="250"/></animation></tile>
 <tile id="381"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="382"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="383"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="384"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="385"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="386"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="387"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="388"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="389"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="390"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="390" duration="250"/><frame tileid="1227" duration="250"/><frame tileid="1228" duration="250"/><frame tileid="1229" duration="250"/></animation></tile>
 <tile id="391"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="391" duration="250"/><frame tileid="1230" duration="250"/><frame tileid="1231" duration="250"/><frame tileid="1264" duration="250"/></animation></tile>
 <tile id="392"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="393"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="394"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="395"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="396"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="400"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="401"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="402"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="403"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="404"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="405"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="406"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="407"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="416"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="416" duration="250"/><frame tileid="937" duration="250"/><frame tileid="938" duration="250"/><frame tileid="939" duration="250"/><frame tileid="940" duration="250"/><frame tileid="941" duration="250"/><frame tileid="942" duration="250"/><frame tileid="943" duration="250"/></animation></tile>
 <tile id="417"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="417" duration="250"/><frame tileid="976" duration="250"/><frame tileid="977" duration="250"/><frame tileid="978" duration="250"/><frame tileid="979" duration="250"/><frame tileid="980" duration="250"/><frame tileid="981" duration="250"/><frame tileid="982" duration="250"/></animation></tile>
 <tile id="418"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="418" duration="250"/><frame tileid="983" duration="250"/><frame tileid="1016" duration="250"/><frame tileid="1017" duration="250"/><frame tileid="1018" duration="250"/><frame tileid="1019" duration="250"/><frame tileid="1020" duration="250"/><frame tileid="1021" duration="250"/></animation></tile>
 <tile id="419"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="419" duration="250"/><frame tileid="1022" duration="250"/><frame tileid="1023" duration="250"/><frame tileid="1056" duration="250"/><frame tileid="1057" duration="250"/><frame tileid="1058" duration="250"/><frame tileid="1059" duration="250"/><frame tileid="1060" duration="250"/></animation></tile>
 <tile id="420"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="420" duration="250"/><frame tileid="1061" duration="250"/><frame tileid="1062" duration="250"/><frame tileid="1063" duration="250"/><frame tileid="1096" duration="250"/><frame tileid="1097" duration="250"/><frame tileid="1098" duration="250"/><frame tileid="1099" duration="250"/></animation></tile>
 <tile id="421"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="422"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="423"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="424"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="425"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="426"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="427"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="428"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="429"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="430"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="431"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="432"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="433"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="434"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="435"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="436"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="437"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="440"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="441"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="442"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="443"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="456"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="456" duration="250"/><frame tileid="1100" duration="250"/><frame tileid="1101" duration="250"/><frame tileid="1102" duration="250"/><frame tileid="1103" duration="250"/><frame tileid="1136" duration="250"/><frame tileid="1137" duration="250"/><frame tileid="1138" duration="250"/></animation></tile>
 <tile id="457"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="457" duration="250"/><frame tileid="1139" duration="250"/><frame tileid="1140" duration="250"/><frame tileid="1141" duration="250"/><frame tileid="1142" duration="250"/><frame tileid="1143" duration="250"/><frame tileid="1176" duration="250"/><frame tileid="1177" duration="250"/></animation></tile>
 <tile id="458"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="458" duration="250"/><frame tileid="1178" duration="250"/><frame tileid="1179" duration="250"/><frame tileid="1180" duration="250"/><frame tileid="1181" duration="250"/><frame tileid="1182" duration="250"/><frame tileid="1183" duration="250"/><frame tileid="1216" duration="250"/></animation></tile>
 <tile id="459"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="459" duration="250"/><frame tileid="1217" duration="250"/><frame tileid="1218" duration="250"/><frame tileid="1219" duration="250"/><frame tileid="1220" duration="250"/><frame tileid="1221" duration="250"/><frame tileid="1222" duration="250"/><frame tileid="1223" duration="250"/></animation></tile>
 <tile id="460"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="460" duration="250"/><frame tileid="1256" duration="250"/><frame tileid="1257" duration="250"/><frame tileid="1258" duration="250"/><frame tileid="1259" duration="250"/><frame tileid="1260" duration="250"/><frame tileid="1261" duration="250"/><frame tileid="1262" duration="250"/></animation></tile>
 <tile id="461"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="462"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="463"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="464"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="465"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="466"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="470"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="471"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="472"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="473"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="474"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="475"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="476"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="477"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="480"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="481"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="482"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="483"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="484"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="485"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="486"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="487"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="488"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="488" duration="250"/><frame tileid="454" duration="250"/><frame tileid="455" duration="250"/><frame tileid="528" duration="250"/></animation></tile>
 <tile id="489"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="489" duration="250"/><frame tileid="529" duration="250"/><frame tileid="530" duration="250"/><frame tileid="531" duration="250"/></animation></tile>
 <tile id="490"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="491"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="491" duration="250"/><frame tileid="532" duration="250"/><frame tileid="533" duration="250"/><frame tileid="534" duration="250"/></animation></tile>
 <tile id="492"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="492" duration="250"/><frame tileid="535" duration="250"/><frame tileid="568" duration="250"/><frame tileid="569" duration="250"/></animation></tile>
 <tile id="493"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="493" duration="250"/><frame tileid="570" duration="250"/><frame tileid="571" duration="250"/><frame tileid="572" duration="250"/></animation></tile>
 <tile id="494"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="494" duration="250"/><frame tileid="573" duration="250"/><frame tileid="574" duration="250"/><frame tileid="575" duration="250"/></animation></tile>
 <tile id="496"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="496" duration="250"/><frame tileid="1263" duration="250"/><frame tileid="24" duration="250"/><frame tileid="25" duration="250"/><frame tileid="26" duration="250"/><frame tileid="27" duration="250"/><frame tileid="28" duration="250"/><frame tileid="29" duration="250"/></animation></tile>
 <tile id="497"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="497" duration="250"/><frame tileid="30" duration="250"/><frame tileid="31" duration="250"/><frame tileid="64" duration="250"/><frame tileid="65" duration="250"/><frame tileid="66" duration="250"/><frame tileid="67" duration="250"/><frame tileid="68" duration="250"/></animation></tile>
 <tile id="498"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="498" duration="250"/><frame tileid="69" duration="250"/><frame tileid="70" duration="250"/><frame tileid="71" duration="250"/><frame tileid="104" duration="250"/><frame tileid="105" duration="250"/><frame tileid="106" duration="250"/><frame tileid="107" duration="250"/></animation></tile>
 <tile id="499"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="499" duration="250"/><frame tileid="108" duration="250"/><frame tileid="109" duration="250"/><frame tileid="110" duration="250"/><frame tileid="111" duration="250"/><frame tileid="144" duration="250"/><frame tileid="145" duration="250"/><frame tileid="146" duration="250"/></animation></tile>
 <tile id="500"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="500" duration="250"/><frame tileid="147" duration="250"/><frame tileid="148" duration="250"/><frame tileid="149" duration="250"/><frame tileid="150" duration="250"/><frame tileid="151" duration="250"/><frame tileid="184" duration="250"/><frame tileid="185" duration="250"/></animation></tile>
 <tile id="501"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="502"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="503"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="504"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="505"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="506"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="507"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="508"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="510"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="511"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="512"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="513"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="514"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="515"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="516"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="517"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="520"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="521"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="522"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="523"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="524"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="525"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="526"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="527"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="537"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="538"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="539"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="541"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="542"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="543"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="544"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="545"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="546"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="547"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="548"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="549"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="550"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="551"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="552"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="553"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="554"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="555"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="556"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="557"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="560"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="561"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="562"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="563"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="564"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="565"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="577"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="578"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="579"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="580"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="581"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="582"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="584"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="585"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="586"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="587"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="588"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="589"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="590"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="591"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="592"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="593"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="594"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="595"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="596"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="597"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="600"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="601"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="602"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="603"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="604"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="605"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="606"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="607"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="608"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="609"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="610"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="611"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="612"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="613"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="614"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="615"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="624"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="625"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="626"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="627"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="628"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="629"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="630"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="631"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="632"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="633"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="634"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="635"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="640"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="641"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="642"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="643"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="644"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="645"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="646"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="647"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="648"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="649"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="650"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="651"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="652"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="664"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="665"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="666"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="667"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="668"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="669"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="670"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="671"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="672"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="673"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="674"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="675"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="676"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="680"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="681"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="682"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="683"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="688"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="689"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="690"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="693"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="704"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="705"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="706"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="707"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="708"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="709"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="711"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="712"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="713"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="714"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="715"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="716"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="720"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="720" duration="250"/><frame tileid="760" duration="250"/><frame tileid="761" duration="250"/><frame tileid="762" duration="250"/></animation></tile>
 <tile id="721"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="721" duration="250"/><frame tileid="763" duration="250"/><frame tileid="764" duration="250"/><frame tileid="765" duration="250"/></animation></tile>
 <tile id="722"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="722" duration="250"/><frame tileid="766" duration="250"/><frame tileid="767" duration="250"/><frame tileid="800" duration="250"/></animation></tile>
 <tile id="723"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="723" duration="250"/><frame tileid="801" duration="250"/><frame tileid="802" duration="250"/><frame tileid="803" duration="250"/></animation></tile>
 <tile id="724"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="724" duration="250"/><frame tileid="804" duration="250"/><frame tileid="805" duration="250"/><frame tileid="806" duration="250"/></animation></tile>
 <tile id="725"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="725" duration="250"/><frame tileid="807" duration="250"/><frame tileid="840" duration="250"/><frame tileid="841" duration="250"/></animation></tile>
 <tile id="726"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="726" duration="250"/><frame tileid="842" duration="250"/><frame tileid="843" duration="250"/><frame tileid="844" duration="250"/></animation></tile>
 <tile id="727"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="727" duration="250"/><frame tileid="845" duration="250"/><frame tileid="846" duration="250"/><frame tileid="847" duration="250"/></animation></tile>
 <tile id="728"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="729"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="730"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="733"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="744"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="745"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="746"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="747"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="748"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="749"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="751"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="752"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="753"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="754"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="755"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="756"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="768"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="769"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="770"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="773"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="774"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="775"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="784"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="785"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="786"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="787"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="788"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="789"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="790"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="791"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="792"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="793"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="794"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="795"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="796"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="811"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="812"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="814"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="815"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="824"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="825"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="826"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="827"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="828"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="829"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="830"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="831"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="832"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="833"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="834"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="835"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="836"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="848"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="849"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="850"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="850" duration="250"/><frame tileid="1208" duration="250"/><frame tileid="1209" duration="250"/><frame tileid="1210" duration="250"/></animation></tile>
 <tile id="851"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="852"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="853"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="853" duration="250"/><frame tileid="1211" duration="250"/><frame tileid="1212" duration="250"/><frame tileid="1213" duration="250"/></animation></tile>
 <tile id="854"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="855"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="855" duration="250"/><frame tileid="256" duration="250"/><frame tileid="257" duration="250"/><frame tileid="258" duration="250"/></animation></tile>
 <tile id="864"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="865"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="866"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="867"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="868"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="869"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="870"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="872"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="873"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="874"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="874" duration="250"/><frame tileid="356" duration="250"/><frame tileid="357" duration="250"/><frame tileid="358" duration="250"/></animation></tile>
 <tile id="875"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="875" duration="250"/><frame tileid="359" duration="250"/><frame tileid="912" duration="250"/><frame tileid="913" duration="250"/></animation></tile>
 <tile id="876"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="877"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="878"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="879"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="880"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="880" duration="250"/><frame tileid="920" duration="250"/><frame tileid="921" duration="250"/><frame tileid="922" duration="250"/></animation></tile>
 <tile id="881"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="881" duration="250"/><frame tileid="923" duration="250"/><frame tileid="924" duration="250"/><frame tileid="925" duration="250"/></animation></tile>
 <tile id="882"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="882" duration="250"/><frame tileid="926" duration="250"/><frame tileid="927" duration="250"/><frame tileid="960" duration="250"/></animation></tile>
 <tile id="883"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="883" duration="250"/><frame tileid="961" duration="250"/><frame tileid="962" duration="250"/><frame tileid="963" duration="250"/></animation></tile>
 <tile id="884"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="884" duration="250"/><frame tileid="964" duration="250"/><frame tileid="965" duration="250"/><frame tileid="966" duration="250"/></animation></tile>
 <tile id="885"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="885" duration="250"/><frame tileid="967" duration="250"/><frame tileid="1000" duration="250"/><frame tileid="1001" duration="250"/></animation></tile>
 <tile id="886"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="886" duration="250"/><frame tileid="1002" duration="250"/><frame tileid="1003" duration="250"/><frame tileid="1004" duration="250"/></animation></tile>
 <tile id="887"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="887" duration="250"/><frame tileid="1005" duration="250"/><frame tileid="1006" duration="250"/><frame tileid="1007" duration="250"/></animation></tile>
 <tile id="888"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="889"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="890"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="892"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="894"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="895"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="904"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="905"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="906"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="907"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="908"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="909"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="910"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="928"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="929"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="930"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="931"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="932"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="933"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="934"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="935"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="944"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="945"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="946"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="947"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="948"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="949"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="950"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="952"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="953"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="954"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="955"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="956"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="957"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="958"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="959"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="968"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="969"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="970"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="971"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="972"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="973"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="974"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="974" duration="250"/><frame tileid="186" duration="250"/><frame tileid="187" duration="250"/><frame tileid="188" duration="250"/></animation></tile>
 <tile id="975"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="975" duration="250"/><frame tileid="189" duration="250"/><frame tileid="190" duration="250"/><frame tileid="191" duration="250"/></animation></tile>
 <tile id="984"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="985"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="986"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="986" duration="250"/><frame tileid="1265" duration="250"/><frame tileid="1266" duration="250"/><frame tileid="1267" duration="250"/></animation></tile>
 <tile id="987"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="988"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="989"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="990"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="991"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="992"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="993"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="994"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="995"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="996"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1008"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1009"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1010"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1011"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1012"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1013"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1014"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1032"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1033"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1034"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1035"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1036"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1040"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1040" duration="250"/><frame tileid="1080" duration="250"/><frame tileid="1081" duration="250"/><frame tileid="1082" duration="250"/></animation></tile>
 <tile id="1041"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1041" duration="250"/><frame tileid="1083" duration="250"/><frame tileid="1084" duration="250"/><frame tileid="1085" duration="250"/></animation></tile>
 <tile id="1042"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1042" duration="250"/><frame tileid="1086" duration="250"/><frame tileid="1087" duration="250"/><frame tileid="1120" duration="250"/></animation></tile>
 <tile id="1043"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1043" duration="250"/><frame tileid="1121" duration="250"/><frame tileid="1122" duration="250"/><frame tileid="1123" duration="250"/></animation></tile>
 <tile id="1044"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1044" duration="250"/><frame tileid="1124" duration="250"/><frame tileid="1125" duration="250"/><frame tileid="1126" duration="250"/></animation></tile>
 <tile id="1045"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1045" duration="250"/><frame tileid="1127" duration="250"/><frame tileid="1160" duration="250"/><frame tileid="1161" duration="250"/></animation></tile>
 <tile id="1046"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1046" duration="250"/><frame tileid="1162" duration="250"/><frame tileid="1163" duration="250"/><frame tileid="1164" duration="250"/></animation></tile>
 <tile id="1047"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1047" duration="250"/><frame tileid="1165" duration="250"/><frame tileid="1166" duration="250"/><frame tileid="1167" duration="250"/></animation></tile>
 <tile id="1049"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1051"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1052"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1053"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1054"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1064"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1065"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1066"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1067"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1067" duration="250"/><frame tileid="1268" duration="250"/><frame tileid="1269" duration="250"/><frame tileid="1270" duration="250"/></animation></tile>
 <tile id="1068"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1068" duration="250"/><frame tileid="1271" duration="250"/><frame tileid="272" duration="250"/><frame tileid="273" duration="250"/></animation></tile>
 <tile id="1069"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1069" duration="250"/><frame tileid="274" duration="250"/><frame tileid="275" duration="250"/><frame tileid="276" duration="250"/></animation></tile>
 <tile id="1070"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1070" duration="250"/><frame tileid="277" duration="250"/><frame tileid="278" duration="250"/><frame tileid="279" duration="250"/></animation></tile>
 <tile id="1072"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1076"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1088"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1089"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1090"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1091"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1092"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1093"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1094"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1094" duration="250"/><frame tileid="224" duration="250"/><frame tileid="225" duration="250"/><frame tileid="226" duration="250"/></animation></tile>
 <tile id="1095"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1095" duration="250"/><frame tileid="227" duration="250"/><frame tileid="228" duration="250"/><frame tileid="229" duration="250"/></animation></tile>
 <tile id="1104"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1105"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1106"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1107"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1107" duration="250"/><frame tileid="312" duration="250"/><frame tileid="313" duration="250"/><frame tileid="314" duration="250"/></animation></tile>
 <tile id="1108"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1108" duration="250"/><frame tileid="315" duration="250"/><frame tileid="316" duration="250"/><frame tileid="317" duration="250"/></animation></tile>
 <tile id="1109"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1109" duration="250"/><frame tileid="318" duration="250"/><frame tileid="319" duration="250"/><frame tileid="352" duration="250"/></animation></tile>
 <tile id="1110"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1110" duration="250"/><frame tileid="353" duration="250"/><frame tileid="354" duration="250"/><frame tileid="355" duration="250"/></animation></tile>
 <tile id="1112"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1113"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1114"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1115"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1116"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1128"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1129"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1130"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1131"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1132"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1133"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1134"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1144"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1145"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1146"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1152"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1152" duration="250"/><frame tileid="914" duration="250"/><frame tileid="915" duration="250"/><frame tileid="916" duration="250"/></animation></tile>
 <tile id="1153"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1154"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1155"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1155" duration="250"/><frame tileid="917" duration="250"/><frame tileid="918" duration="250"/><frame tileid="919" duration="250"/></animation></tile>
 <tile id="1156"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1157"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1158"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1159"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1168"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1169"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1170"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1171"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1172"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1173"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1174"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1184"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1185"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1186"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1192"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1193"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1200"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1200" duration="250"/><frame tileid="1240" duration="250"/><frame tileid="1241" duration="250"/><frame tileid="1242" duration="250"/></animation></tile>
 <tile id="1201"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1201" duration="250"/><frame tileid="1243" duration="250"/><frame tileid="1244" duration="250"/><frame tileid="1245" duration="250"/></animation></tile>
 <tile id="1202"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1202" duration="250"/><frame tileid="1246" duration="250"/><frame tileid="1247" duration="250"/><frame tileid="8" duration="250"/></animation></tile>
 <tile id="1203"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1203" duration="250"/><frame tileid="9" duration="250"/><frame tileid="10" duration="250"/><frame tileid="11" duration="250"/></animation></tile>
 <tile id="1204"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1204" duration="250"/><frame tileid="12" duration="250"/><frame tileid="13" duration="250"/><frame tileid="14" duration="250"/></animation></tile>
 <tile id="1205"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1205" duration="250"/><frame tileid="15" duration="250"/><frame tileid="48" duration="250"/><frame tileid="49" duration="250"/></animation></tile>
 <tile id="1206"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1206" duration="250"/><frame tileid="50" duration="250"/><frame tileid="51" duration="250"/><frame tileid="52" duration="250"/></animation></tile>
 <tile id="1207"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1207" duration="250"/><frame tileid="53" duration="250"/><frame tileid="54" duration="250"/><frame tileid="55" duration="250"/></animation></tile>
 <wangsets>
  <wangset name="dark grass" type="corner" tile="-1">
   <wangcolor name="dark grass" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="40" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="41" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="42" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="43" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="44" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="45" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="46" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="47" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="80" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="81" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="82" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="83" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="84" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="85" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="86" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="87" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="120" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="121" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="122" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="123" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="124" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="125" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="light grass" type="corner" tile="-1">
   <wangcolor name="light grass" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="160" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="161" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="162" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="163" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="164" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="165" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="166" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="167" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="200" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="201" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="202" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="203" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="204" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="205" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="206" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="207" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="240" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="241" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="242" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="243" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="244" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="245" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="path" type="corner" tile="-1">
   <wangcolor name="path" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="280" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="281" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="282" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="283" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="284" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="285" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="286" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="287" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="320" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="321" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="322" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="323" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="324" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="325" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="326" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="327" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="360" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="361" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="362" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="363" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="364" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="365" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="366" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="367" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="400" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="401" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="402" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="403" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="404" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="405" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="406" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="407" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="440" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="441" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="442" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="443" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="cobbles" type="corner" tile="-1">
   <wangcolor name="cobbles" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="480" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="481" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="482" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="483" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="484" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="485" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="486" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="487" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="520" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="521" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="522" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="523" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="524" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="525" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="526" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="527" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="560" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="561" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="562" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="563" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="564" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="565" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="soil" type="corner" tile="-1">
   <wangcolor name="soil" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="600" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="601" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="602" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="603" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="604" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="605" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="606" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="607" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="640" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="641" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="642" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="643" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="644" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="645" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="646" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="647" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="680" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="681" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="682" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="683" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="water" type="corner" tile="-1">
   <wangcolor name="water" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="720" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="721" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="722" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="723" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="724" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="725" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="726" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="727" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="880" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="881" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="882" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="883" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="884" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="885" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="886" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="887" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="1040" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="1041" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="1042" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="1043" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="1044" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="1045" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="1046" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="1047" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="1200" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="1201" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="1202" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="1203" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="1204" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="1205" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="1206" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="1207" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="88" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="89" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="deep water" type="corner" tile="-1">
   <wangcolor name="deep water" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="168" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="169" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="170" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="171" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="172" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="173" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="174" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="175" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="328" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="329" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="330" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="331" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="332" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="333" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="334" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="335" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="488" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="489" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="490" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="491" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="492" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="493" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="494" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
 </wangsets>
</tileset>
